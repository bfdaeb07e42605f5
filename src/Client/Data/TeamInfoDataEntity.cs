/*
 * Spreads one team record over separate reactive properties, so that a screen can watch the
 * trophies, say, without hearing of the rest. The properties are created once and have no setters,
 * so a subscription stays valid through every OverWrite. OverWrite copies a whole record, value by
 * value, and passes over Deck alone: the user's selection outlasts a new profile, and the reset in
 * TeamDataModel sets it to 0.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>A team's profile, each value on its own.</summary>
public sealed class TeamInfoDataEntity : IReactiveResponsePacket<TeamInfoResponseEntity>
{
    public ReactiveProperty<int> TeamId { get; } = new();
    public ReactiveProperty<int> TeamEmblemId { get; } = new();
    /// <summary>
    /// Texts start empty rather than null, so a label can show them before the first record
    /// arrives.
    /// </summary>
    public ReactiveProperty<string> TeamName { get; } = new("");
    public ReactiveProperty<int> TeamNamingRight { get; } = new();
    public ReactiveProperty<string> Comment { get; } = new("");
    public ReactiveProperty<int> Trophy { get; } = new();
    public ReactiveProperty<int> ClubId { get; } = new();
    public ReactiveProperty<string> ClubName { get; } = new("");
    public ReactiveProperty<eClubRoleTypeCode> ClubRoleTypeCode { get; } = new();
    public ReactiveProperty<string> ClubRoleTypeName { get; } = new("");
    public ReactiveProperty<eLeagueRankCode> LeagueRankCode { get; } = new();
    public ReactiveProperty<eLeagueRankCode> MaxLeagueRankCode { get; } = new();

    /// <summary>The deck that the user has selected. The lineup screens write it, no record does.</summary>
    public ReactiveProperty<int> Deck { get; } = new();

    /// <summary>
    /// Starts with an empty record, so watchers can read its members before the first answer. The
    /// result is replaced as one: changing a member inside it does not assign Value and so tells
    /// nobody.
    /// </summary>
    public ReactiveProperty<TeamResultResponseEntity> TeamResult { get; } = new(new());
    public ReactiveProperty<LeagueInfoResponseEntity> LeagueInfo { get; } = new(new());
    public ReactiveProperty<int> TotalWin { get; } = new();
    public ReactiveProperty<int> WinnerCount { get; } = new();
    public ReactiveProperty<int> MaxTrophy { get; } = new();
    public ReactiveProperty<int> AcquiredPlayerCount { get; } = new();
    public ReactiveProperty<int> PennantCount { get; } = new();
    public ReactiveProperty<int> EcTotalWin { get; } = new();
    public ReactiveProperty<int> EcWinnerCount { get; } = new();
    public ReactiveProperty<int> CcTotalWin { get; } = new();
    public ReactiveProperty<int> CcWinnerCount { get; } = new();
    public ReactiveProperty<int> TrainingPoint { get; } = new();

    /// <summary>
    /// A property added to this class needs its line here too, or it keeps its starting value.
    /// Values that the record leaves at their defaults are copied as well, and replace what was
    /// known before.
    /// </summary>
    public void OverWrite(TeamInfoResponseEntity value)
    {
        // The values change one after another, not together. When Trophy goes from 120 to 150,
        // MaxTrophy still has its old value until its own line further down, so code that needs
        // several values should not count on them matching in between.
        TeamId.Value = value.TeamId;
        TeamEmblemId.Value = value.TeamEmblemId;
        TeamName.Value = value.TeamName;
        TeamNamingRight.Value = value.TeamNamingRight;
        Comment.Value = value.Comment;
        Trophy.Value = value.Trophy;
        ClubId.Value = value.ClubId;
        ClubName.Value = value.ClubName;
        ClubRoleTypeCode.Value = value.ClubRoleTypeCode;
        ClubRoleTypeName.Value = value.ClubRoleTypeName;
        LeagueRankCode.Value = value.LeagueRankCode;
        MaxLeagueRankCode.Value = value.MaxLeagueRankCode;
        TeamResult.Value = value.TeamResult;
        LeagueInfo.Value = value.LeagueInfo;
        TotalWin.Value = value.TotalWin;
        WinnerCount.Value = value.WinnerCount;
        MaxTrophy.Value = value.MaxTrophy;
        AcquiredPlayerCount.Value = value.AcquiredPlayerCount;
        PennantCount.Value = value.PennantCount;
        EcTotalWin.Value = value.EcTotalWin;
        EcWinnerCount.Value = value.EcWinnerCount;
        CcTotalWin.Value = value.CcTotalWin;
        CcWinnerCount.Value = value.CcWinnerCount;
        TrainingPoint.Value = value.TrainingPoint;
    }
}
