namespace Kiv.Protocol;

/// <summary>One league in one season, seen from one team. A negative season or league is no league.</summary>
public sealed class RegularInfoResponseEntity : IResponsePacket
{
    [Wire(0)] public int season;
    [Wire(1)] public int matchType;
    [Wire(2)] public long sectionId;
    [Wire(3)] public long league;
    [Wire(4)] public int leagueRank;
    [Wire(5)] public string leagueName = "";
    [Wire(6)] public int week;
    [Wire(7)] public List<RegularSeriesInfoResponseEntity> regularSeriesInfoList = [];
    [Wire(8)] public List<RegularTeamRankTableResponseEntity> regularTeamRankTableList = [];
    [Wire(9)] public List<RegularFielderTitleRankTableResponseEntity> avgRegularFielderTitleRankTableList = [];
    [Wire(10)] public List<RegularFielderTitleRankTableResponseEntity> hrRegularFielderTitleRankTableList = [];
    [Wire(11)] public List<RegularFielderTitleRankTableResponseEntity> rbiRegularFielderTitleRankTableList = [];
    [Wire(12)] public List<RegularFielderTitleRankTableResponseEntity> sbRegularFielderTitleRankTableList = [];
    [Wire(13)] public List<RegularPitcherTitleRankTableResponseEntity> eraRegularPitcherTitleRankTableList = [];
    [Wire(14)] public List<RegularPitcherTitleRankTableResponseEntity> wRegularPitcherTitleRankTableList = [];
    [Wire(15)] public List<RegularPitcherTitleRankTableResponseEntity> svRegularPitcherTitleRankTableList = [];
    [Wire(16)] public List<RegularPitcherTitleRankTableResponseEntity> soRegularPitcherTitleRankTableList = [];

    public int Season { get; private set; }
    public eMatchTypeCode MatchTypeCode { get; private set; }
    public long SectionId { get; private set; }
    public long League { get; private set; }
    public eLeagueRankCode LeagueRankCode { get; private set; }
    public string LeagueName { get; private set; } = "";
    public int Week { get; private set; }
    public List<RegularSeriesInfoResponseEntity> RegularSeriesInfoList { get; private set; } = [];
    public List<RegularTeamRankTableResponseEntity> RegularTeamRankTableList { get; private set; } = [];
    public List<RegularFielderTitleRankTableResponseEntity> AvgRegularFielderTitleRankTableList { get; private set; } = [];
    public List<RegularFielderTitleRankTableResponseEntity> HrRegularFielderTitleRankTableList { get; private set; } = [];
    public List<RegularFielderTitleRankTableResponseEntity> RbiRegularFielderTitleRankTableList { get; private set; } = [];
    public List<RegularFielderTitleRankTableResponseEntity> SbRegularFielderTitleRankTableList { get; private set; } = [];
    public List<RegularPitcherTitleRankTableResponseEntity> EraRegularPitcherTitleRankTableList { get; private set; } = [];
    public List<RegularPitcherTitleRankTableResponseEntity> WRegularPitcherTitleRankTableList { get; private set; } = [];
    public List<RegularPitcherTitleRankTableResponseEntity> SvRegularPitcherTitleRankTableList { get; private set; } = [];
    public List<RegularPitcherTitleRankTableResponseEntity> SoRegularPitcherTitleRankTableList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Season = season;
        MatchTypeCode = (eMatchTypeCode)matchType;
        SectionId = sectionId;
        League = league;
        LeagueRankCode = (eLeagueRankCode)leagueRank;
        LeagueName = leagueName;
        Week = week;
        RegularSeriesInfoList = regularSeriesInfoList.DeserializeOrDefault(header);
        RegularTeamRankTableList = regularTeamRankTableList.DeserializeOrDefault(header);
        AvgRegularFielderTitleRankTableList = avgRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        HrRegularFielderTitleRankTableList = hrRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        RbiRegularFielderTitleRankTableList = rbiRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        SbRegularFielderTitleRankTableList = sbRegularFielderTitleRankTableList.DeserializeOrDefault(header);
        EraRegularPitcherTitleRankTableList = eraRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        WRegularPitcherTitleRankTableList = wRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        SvRegularPitcherTitleRankTableList = svRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
        SoRegularPitcherTitleRankTableList = soRegularPitcherTitleRankTableList.DeserializeOrDefault(header);
    }
}

/// <summary>One series between two teams, with its rounds in order.</summary>
public sealed class RegularSeriesInfoResponseEntity : IResponsePacket
{
    [Wire(0)] public int season;
    [Wire(1)] public long series;
    [Wire(2)] public int week;
    [Wire(3)] public int matchStatus;
    [Wire(4)] public int homeTeamId;
    [Wire(5)] public int awayTeamId;
    [Wire(6)] public string homeTeamName = "";
    [Wire(7)] public string awayTeamName = "";
    [Wire(8)] public int homeTeamEmblemId;
    [Wire(9)] public int awayTeamEmblemId;
    [Wire(10)] public int homeTeamClubId;
    [Wire(11)] public int awayTeamClubId;
    [Wire(12)] public string homeTeamClubName = "";
    [Wire(13)] public string awayTeamClubName = "";
    [Wire(14)] public List<RegularMatchSimpleResultResponseEntity> regularMatchSimpleResultList = [];

    public int Season { get; private set; }
    public long Series { get; private set; }
    public int Week { get; private set; }
    public eMatchStatusCode MatchStatusCode { get; private set; }
    public int HomeTeamId { get; private set; }
    public int AwayTeamId { get; private set; }
    public string HomeTeamName { get; private set; } = "";
    public string AwayTeamName { get; private set; } = "";
    public int HomeTeamEmblemId { get; private set; }
    public int AwayTeamEmblemId { get; private set; }
    public int HomeTeamClubId { get; private set; }
    public int AwayTeamClubId { get; private set; }
    public string HomeTeamClubName { get; private set; } = "";
    public string AwayTeamClubName { get; private set; } = "";
    public List<RegularMatchSimpleResultResponseEntity> RegularMatchSimpleResultList { get; private set; } = [];

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Season = season;
        Series = series;
        Week = week;
        MatchStatusCode = (eMatchStatusCode)matchStatus;
        HomeTeamId = homeTeamId;
        AwayTeamId = awayTeamId;
        HomeTeamName = homeTeamName;
        AwayTeamName = awayTeamName;
        HomeTeamEmblemId = homeTeamEmblemId;
        AwayTeamEmblemId = awayTeamEmblemId;
        HomeTeamClubId = homeTeamClubId;
        AwayTeamClubId = awayTeamClubId;
        HomeTeamClubName = homeTeamClubName;
        AwayTeamClubName = awayTeamClubName;
        RegularMatchSimpleResultList = regularMatchSimpleResultList.DeserializeOrDefault(header);
    }
}

/// <summary>One round of a series.</summary>
public sealed class RegularMatchSimpleResultResponseEntity : IResponsePacket
{
    [Wire(0)] public int round;
    [Wire(1)] public long matchId;
    [Wire(2)] public long playBallTime;
    [Wire(3)] public int homeR;
    [Wire(4)] public int awayR;

    public eRoundCode RoundCode { get; private set; }
    public long MatchId { get; private set; }
    public DateTime PlayBallDateTime { get; private set; }
    public int HomeR { get; private set; }
    public int AwayR { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        RoundCode = (eRoundCode)round;
        MatchId = matchId;
        PlayBallDateTime = ApiTimeUtil.ToDateTime(playBallTime, header.timeZoneCode);
        HomeR = homeR;
        AwayR = awayR;
    }
}

/// <summary>One row of the standings.</summary>
public sealed class RegularTeamRankTableResponseEntity : IResponsePacket
{
    [Wire(0)] public int raking; // 0 or less: no position yet
    [Wire(1)] public int rankingOrder;
    [Wire(2)] public int rankingSwing;
    [Wire(3)] public int teamId;
    [Wire(4)] public string teamName = "";
    [Wire(5)] public int teamEmblemId;
    [Wire(6)] public int clubId;
    [Wire(7)] public string clubName = "";
    [Wire(8)] public int win;
    [Wire(9)] public int lose;
    [Wire(10)] public int draw;
    [Wire(11)] public int fielderR;
    [Wire(12)] public int pitcherR;
    [Wire(13)] public int ab;
    [Wire(14)] public int h;
    [Wire(15)] public int ip; // outs, not innings
    [Wire(16)] public int er;
    [Wire(17)] public int hr;
    [Wire(18)] public int rbi;
    [Wire(19)] public int sb;
    [Wire(20)] public int so;

    public int Raking { get; private set; }
    public int RankingOrder { get; private set; }
    public eRankingSwingCode RankingSwingCode { get; private set; }
    public int TeamId { get; private set; }
    public string TeamName { get; private set; } = "";
    public int TeamEmblemId { get; private set; }
    public int ClubId { get; private set; }
    public string ClubName { get; private set; } = "";
    public int Win { get; private set; }
    public int Lose { get; private set; }
    public int Draw { get; private set; }
    public int FielderR { get; private set; }
    public int PitcherR { get; private set; }
    public int Ab { get; private set; }
    public int H { get; private set; }
    public int Ip { get; private set; }
    public int Er { get; private set; }
    public int Hr { get; private set; }
    public int Rbi { get; private set; }
    public int Sb { get; private set; }
    public int So { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        Raking = raking;
        RankingOrder = rankingOrder;
        RankingSwingCode = (eRankingSwingCode)rankingSwing;
        TeamId = teamId;
        TeamName = teamName;
        TeamEmblemId = teamEmblemId;
        ClubId = clubId;
        ClubName = clubName;
        Win = win;
        Lose = lose;
        Draw = draw;
        FielderR = fielderR;
        PitcherR = pitcherR;
        Ab = ab;
        H = h;
        Ip = ip;
        Er = er;
        Hr = hr;
        Rbi = rbi;
        Sb = sb;
        So = so;
    }
}

/// <summary>What the rows of batting and pitching title tables share.</summary>
public abstract class RegularTitleRankTableResponseEntity : IResponsePacket
{
    [Wire(0)] public int raking;
    [Wire(1)] public int rankingOrder;
    [Wire(2)] public int teamId;
    [Wire(3)] public string teamName = "";
    [Wire(4)] public int teamEmblemId;
    [Wire(5)] public int clubId;
    [Wire(6)] public string clubName = "";
    [Wire(7)] public int playerId;
    [Wire(8)] public long uniquePlayerId;
    [Wire(9)] public int season; // the card's season from 0; shown from 1

    public int Raking { get; private set; }
    public int RankingOrder { get; private set; }
    public int TeamId { get; private set; }
    public string TeamName { get; private set; } = "";
    public int TeamEmblemId { get; private set; }
    public int ClubId { get; private set; }
    public string ClubName { get; private set; } = "";
    public int PlayerId { get; private set; }
    public long UniquePlayerId { get; private set; }
    public int Season { get; private set; }

    public virtual void OnAfterDeserialize(ApiResponseMeta header)
    {
        Raking = raking;
        RankingOrder = rankingOrder;
        TeamId = teamId;
        TeamName = teamName;
        TeamEmblemId = teamEmblemId;
        ClubId = clubId;
        ClubName = clubName;
        PlayerId = playerId;
        UniquePlayerId = uniquePlayerId;
        Season = season + 1;
    }
}

/// <summary>One row of a batting title table.</summary>
public sealed class RegularFielderTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    [Wire(10)] public int ab;
    [Wire(11)] public int h;
    [Wire(12)] public int hr;
    [Wire(13)] public int rbi;
    [Wire(14)] public int sb;

    public int Ab { get; private set; }
    public int H { get; private set; }
    public int Hr { get; private set; }
    public int Rbi { get; private set; }
    public int Sb { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        Ab = ab;
        H = h;
        Hr = hr;
        Rbi = rbi;
        Sb = sb;
    }
}

/// <summary>One row of a pitching title table.</summary>
public sealed class RegularPitcherTitleRankTableResponseEntity : RegularTitleRankTableResponseEntity
{
    [Wire(10)] public int ip; // outs, not innings
    [Wire(11)] public int er;
    [Wire(12)] public int w;
    [Wire(13)] public int sv;
    [Wire(14)] public int so;

    public int Ip { get; private set; }
    public int Er { get; private set; }
    public int W { get; private set; }
    public int Sv { get; private set; }
    public int So { get; private set; }

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        Ip = ip;
        Er = er;
        W = w;
        Sv = sv;
        So = so;
    }
}

/// <summary>The league that a team plays in, short form.</summary>
public sealed class LeagueInfoResponseEntity : IResponsePacket
{
    [Wire(0)] public long leagueId;
    [Wire(1)] public int status;
    [Wire(2)] public int season;
    [Wire(3)] public int week;
    [Wire(4)] public string leagueName = "";
    [Wire(5)] public int leagueRank;

    public long LeagueId { get; private set; }
    public eLeagueStatusCode LeagueStatusCode { get; private set; }
    public int Season { get; private set; }
    public int Week { get; private set; }
    public string LeagueName { get; private set; } = "";
    public eLeagueRankCode LeagueRankCode { get; private set; }

    public void OnAfterDeserialize(ApiResponseMeta header)
    {
        LeagueId = leagueId;
        LeagueStatusCode = (eLeagueStatusCode)status;
        Season = season;
        Week = week;
        LeagueName = leagueName;
        LeagueRankCode = (eLeagueRankCode)leagueRank;
    }
}
