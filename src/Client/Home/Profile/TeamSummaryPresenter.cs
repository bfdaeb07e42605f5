/*
 * Fills a team's summary from one of three sources: a profile, a club member or the own team's
 * live data. Profile and member are written once, while the own team is subscribed to and keeps
 * changing the view. TeamProfilePresenter overrides the profile and own-team versions to add the
 * club role after the base has done its part. Fields are optional, and one that is null is passed
 * over.
 */
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A team in short, with as much of it as the template has room for. A tap opens the team's profile.</summary>
public class TeamSummaryPresenter : Component
{
    public Text? textName, textComment, textTorophyCount, textLastLogin, textTeamId;
    public Image? imageTeamIcon;
    public Text? textClanName, textRanking;

    /// <summary>
    /// Holds the subscriptions to the own team, or null if it has not been shown here.
    /// </summary>
    IDisposable? _following;

    /// <summary>Whose profile a tap opens.</summary>
    public int TeamId { get; set; }

    public virtual void SetEntity(TeamProfileResponseEntity entity)
    {
        // Without this, a view that showed the own team before would have the next team
        // overwritten by the own team's changes.
        _following?.Dispose();
        SetTeamName(entity.TeamName);
        textComment?.Content = entity.Comment;
        textTorophyCount?.Content = SecretNumbers.Trophies(entity.TeamId, entity.Trophy);
        textLastLogin?.Content = KivUtility.GetRelativeTimeText(entity.LastAccessDateTime);
        textTeamId?.Content = $"{entity.TeamId}";
        SetTeamEmblemId(entity.TeamEmblemId);
        SetClubName(entity.ClubName);
    }

    /// <summary>The own team; the view follows its changes.</summary>
    public virtual void SetEntity(TeamInfoDataEntity entity)
    {
        _following?.Dispose();
        // Each subscription also delivers the present value at once, so this fills the view as
        // well as following it. An empty comment is replaced by a prompt to write one.
        _following = Disposable.Combine(
            entity.TeamName.Subscribe(SetTeamName),
            entity.Comment.Subscribe(comment => textComment?.Content = comment is "" ? "ひとことコメントを書いてみましょう" : comment),
            entity.Trophy.Subscribe(trophy => textTorophyCount?.Content = SecretNumbers.Trophies(entity.TeamId.Value, trophy)),
            entity.TeamId.Subscribe(id => textTeamId?.Content = $"{id}"),
            entity.TeamEmblemId.Subscribe(SetTeamEmblemId)).AddTo(this);
        textLastLogin?.Content = "ついさっき";
        // Read once, unlike the values above: a later change of the club name shows only after
        // another SetEntity.
        SetClubName(entity.ClubName.Value);
    }

    public virtual void SetEntity(ClubMemberResponseEntity entity)
    {
        // The cast picks the profile version; without it the method would call itself without end.
        // That call is virtual, so TeamProfilePresenter adds the club role for members too.
        SetEntity((TeamProfileResponseEntity)entity);
        // Has to come before the next step, which takes the text written here and passes it
        // through SecretNumbers.
        SetLeagueRanking(entity.Ranking);
        // The order goes by trophies.
        textRanking?.Content = SecretNumbers.OfTeam(entity.TeamId, textRanking.Content);
    }

    public void SetTeamName(string value) => textName?.Content = value;
    public void SetClubName(string value) => UILeague.SetClubName(textClanName, value);
    /// <summary>
    /// 3 becomes "3位"; zero and below mean no rank and give "-".
    /// </summary>
    public void SetLeagueRanking(int value) => textRanking?.Content = value > 0 ? $"{value}位" : "-";

    public void SetTeamEmblemId(int value)
    {
        if (imageTeamIcon is not null)
            LoadAssetFile.LoadTeamIconAsync(value, imageTeamIcon);
    }

    /// <summary>
    /// SetEntity does not set TeamId, so whoever fills the view has to set it as well.
    /// </summary>
    public void OnClick() => UIDialogTeamProfile.Open(TeamId);
}

/// <summary>Also shows what the team's owner is in the club.</summary>
public sealed class TeamProfilePresenter : TeamSummaryPresenter
{
    public CompositeToggleBase? toggleClubRole;
    public Graphic? ImageClanPositionBG;
    public Text? textClanPosition;

    public override void SetEntity(TeamProfileResponseEntity entity)
    {
        base.SetEntity(entity);
        SetClubRole(entity.ClubId, entity.ClubRoleTypeCode);
    }

    public override void SetEntity(TeamInfoDataEntity entity)
    {
        base.SetEntity(entity);
        // Club and role are read once here; they are not among the values the base follows.
        SetClubRole(entity.ClubId.Value, entity.ClubRoleTypeCode.Value);
    }

    void SetClubRole(int clubId, eClubRoleTypeCode role)
    {
        ImageClanPositionBG?.Owner.SetActive(clubId > 0);
        textClanPosition?.Content = role.GetAlias();
        toggleClubRole?.Owner.SetActive(role != eClubRoleTypeCode.INVALID);
        // INVALID has hidden the toggle just above, so its index is set only for a real role.
        if (role != eClubRoleTypeCode.INVALID)
            toggleClubRole?.indexValue = (int)role;
    }
}
