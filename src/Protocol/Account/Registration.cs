using System.Globalization;

namespace Kiv.Protocol;

[ApiPath("regist")]
public sealed class RegistRequestPacket(
    string teamName, int birthYear, int birthMonth, int birthDay, string advertisingId, int parentTeamId)
    : ApiRequest<RegistRequestPacket, RegistResponsePacket>
{
    [Wire(0)] public string teamName = teamName;
    [Wire(1)] public int birthYear = birthYear;
    [Wire(2)] public int birthMonth = birthMonth;
    [Wire(3)] public int birthDay = birthDay;
    [Wire(4)] public string advertisingId = advertisingId;
    [Wire(5)] public int parentTeamId = parentTeamId;

    public RegistRequestPacket() : this("", 0, 0, 0, "", -1)
    {
    }

    public override bool usePostMethod => true;

    /// <summary>From here on every request names the new team.</summary>
    public override void PostDeserialize(RegistResponsePacket response)
    {
        if (response.teamId > 0)
            ApiTransport.Current.requestMeta.playerId = response.teamId.ToString(CultureInfo.InvariantCulture);
    }
}

public sealed class RegistResponsePacket : ApiResponsePacket
{
    [Wire(1)] public int teamId;
    [Wire(2)] public TeamInfoResponseEntity teamInfo = new();
    [Wire(3)] public TeamAccountResponseEntity teamAccount = new();
    [Wire(4)] public List<TeamFormationResponseEntity> teamFormationList = [];
    [Wire(5)] public List<TeamDeckResponseEntity> teamDeckList = [];
    [Wire(6)] public List<TeamPlayerResponseEntity> teamPlayerList = [];
    [Wire(7)] public List<TeamStockPlayerResponseEntity> teamStockPlayerList = [];

    public int TeamId => teamId;
    public TeamInfoResponseEntity TeamInfo => teamInfo;
    public TeamAccountResponseEntity TeamAccount => teamAccount;
    public List<TeamFormationResponseEntity> TeamFormationList => teamFormationList;
    public List<TeamDeckResponseEntity> TeamDeckList => teamDeckList;
    public List<TeamPlayerResponseEntity> TeamPlayerList => teamPlayerList;
    public List<TeamStockPlayerResponseEntity> TeamStockPlayerList => teamStockPlayerList;

    public override void OnAfterDeserialize(ApiResponseMeta header)
    {
        base.OnAfterDeserialize(header);
        teamInfo.DeserializeOrDefault(header);
        teamAccount.DeserializeOrDefault(header);
        teamFormationList.DeserializeOrDefault(header);
        teamDeckList.DeserializeOrDefault(header);
        teamPlayerList.DeserializeOrDefault(header);
        teamStockPlayerList.DeserializeOrDefault(header);
    }
}

[ApiPath("terms/check")]
public sealed class TermsCheckRequestPacket : ApiRequest<TermsCheckRequestPacket, TermsCheckResponsePacket>;

/// <summary>Whether the user has to agree to the terms, for the first time or again.</summary>
public sealed class TermsCheckResponsePacket : ApiResponsePacket
{
    [Wire(1)] public bool isUpdate;
    [Wire(2)] public string termdWording = "";

    public bool IsUpdate => isUpdate;
    public string TermdWording => termdWording;
}

[ApiPath("terms/agree")]
public sealed class TermsAgreeRequestPacket : ApiRequest<TermsAgreeRequestPacket, TermsAgreeResponsePacket>;

public sealed class TermsAgreeResponsePacket : ApiResponsePacket;

[ApiPath("delete")]
public sealed class AccountDeleteRequestPacket : ApiRequest<AccountDeleteRequestPacket, AccountDeleteResponsePacket>
{
    public override bool usePostMethod => true;
}

public sealed class AccountDeleteResponsePacket : ApiResponsePacket;
