/*
 * Shows a team's profile: its data, totals, lineup and pennants. OnStart takes the team from the
 * argument and then goes one of two ways. The own team is drawn from TeamDataModel, while another
 * one comes from a TeamInfoResponsePacket, either handed over or requested by RequestReload. That
 * packet stays in otherTeamData, which the club, league and command buttons read later; for the
 * own team it is normally null, and those handlers then do nothing.
 */
using Kiv.Client.Assets;
using Kiv.Client.Club;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>The profile of any team. The own one can be changed here; what the others' offer depends on the club.</summary>
public sealed partial class UIDialogTeamProfile : UIDialog<UIDialogTeamProfile, UIDialogTeamProfile.UIDialogTeamProfileArgument>
{
    public sealed class UIDialogTeamProfileArgument : UIArgument
    {
        public int TeamId;
        /// <summary>Of a team that is not the own one.</summary>
        public TeamInfoResponsePacket? otherTeamData;
    }

    TeamProfilePresenter m_Profile = null!;
    TeamTotalRecordPresenter m_Totals = null!;
    TeamDeckPresenter m_Deck = null!;
    RawImage[] m_Pennants = [];
    SceneObject m_NoPennants = null!;
    /// <summary>On for the own team: its buttons in place of those that lead to club and league.</summary>
    CompositeToggle m_IsMyTeam = null!;
    ButtonFace m_NameButton = null!, m_ClubButton = null!, m_LeagueButton = null!;

    int teamId;
    TeamInfoResponsePacket? otherTeamData;

    bool isMyTeam => teamId == TeamDataModel.TeamId;
    /// <summary>
    /// Looked up at each use, so code that runs after an answer sees the team info held at that
    /// moment.
    /// </summary>
    static TeamInfoDataEntity Me => TeamDataModel.TeamInfo.Value;

    /// <summary>Any team's profile; another one's is asked for first. An id of 0 is no team.</summary>
    public static void Open(int teamId)
    {
        if (teamId <= 0)
            return;
        if (teamId == TeamDataModel.TeamId)
            Open(new UIDialogTeamProfileArgument { TeamId = teamId });
        else
            TeamInfoRequestPacket.Request(teamId,
                team => Open(new UIDialogTeamProfileArgument { TeamId = team.TeamId, otherTeamData = team }));
    }

    protected override void OnStart()
    {
        // A profile that leads to the next one makes room for it.
        SameDialogCheck();
        otherTeamData = Said.otherTeamData;
        // An argument may carry only the packet; its id then counts. With neither, teamId is 0.
        teamId = Said.TeamId != 0 ? Said.TeamId : otherTeamData?.TeamId ?? 0;
        m_IsMyTeam.booleanValue = isMyTeam;
        if (isMyTeam)
        {
            // What is known already is drawn at once; the quiet request below only renews the
            // totals, which its callback reads from Me and not from the answer.
            SetOwnData();
            // Signing somebody doesn't tell how many there have been.
            new TeamInfoRequestPacket { isQuiet = true }.Request(_ => m_Totals.SetTotalRecordData(Me)).AddTo(this);
            Me.TeamNamingRight.Subscribe(_ => TeamNameCanChangeCheck()).AddTo(this);
        }
        else if (otherTeamData is { } team)
            SetOtherPlayerData(team);
        else
            RequestReload();
    }

    /// <summary>
    /// Stores the packet before drawing it, because CommandBtnSet, called at the end of
    /// SetOtherPlayerData, reads otherTeamData and would otherwise judge by the old role.
    /// </summary>
    void RequestReload() => TeamInfoRequestPacket.Request(teamId, team => SetOtherPlayerData(otherTeamData = team)).AddTo(this);

    void SetOwnData()
    {
        m_Profile.SetEntity(Me);
        m_Totals.SetTotalRecordData(Me);
        // Deck.Value is a key here. If no deck has it, the presenter is left as it is.
        if (TeamDataModel.TeamDeckDictionary.TryGetValue(Me.Deck.Value, out var deck))
            m_Deck.SetData(deck.Value, TeamDataModel.FielderTeamPlayerCollection, TeamDataModel.PitcherTeamPlayerCollection, true);
        SetPennants(TeamDataModel.TopTeamPennantList);
    }

    void SetOtherPlayerData(TeamInfoResponsePacket team)
    {
        m_Profile.SetEntity(team.TeamInfo);
        m_Totals.SetTotalRecordData(team.TeamInfo);
        // Here the deck number is a position in the list, unlike the dictionary key used for the
        // own team. A number outside the list gives null, and no lineup is set.
        if (team.TeamDeckList.ElementAtOrDefault(team.TeamInfo.Deck) is { } deck)
            m_Deck.SetData(deck, team.FielderTeamPlayerList, team.PitcherTeamPlayerList, false);
        SetPennants(team.TopTeamPennantList);
        // They stay tappable: they say why there is nothing to see.
        m_ClubButton.ShowAs(HasClub(team) ? ButtonFace.Kind.Tool : ButtonFace.Kind.Grey);
        m_LeagueButton.ShowAs(IsInLeague(team) ? ButtonFace.Kind.Tool : ButtonFace.Kind.Grey);
        CommandBtnSet();
    }

    void SetPennants(List<TeamPennantResponseEntity> pennants)
    {
        m_NoPennants.SetActive(pennants.Count == 0);
        // Runs over the image slots, not the pennants: slots without a pennant are hidden, and
        // pennants beyond the last slot are not shown. With two pennants, slots 0 and 1 are filled
        // and the rest switched off.
        foreach (var (slot, image) in m_Pennants.Index())
        {
            image.Owner.SetActive(slot < pennants.Count);
            if (slot < pennants.Count)
                LoadAssetFile.LoadBannerTextureAsync(pennants[slot].PennantImageURL, image);
        }
    }

    static bool HasClub(TeamInfoResponsePacket team) => team.TeamInfo.ClubRoleTypeCode != eClubRoleTypeCode.INVALID;
    static bool IsInLeague(TeamInfoResponsePacket team) => team.TeamInfo.LeagueInfo.LeagueStatusCode == eLeagueStatusCode.OPEN;

    // ---- the own team's buttons

    bool TeamNameCanChangeCheck()
    {
        // Serves both the subscription in OnStart and the tap, so the button's look and the tap's
        // effect follow the same rule.
        var canChange = isMyTeam && Me.TeamNamingRight.Value != 0;
        m_NameButton.ShowAs(canChange ? ButtonFace.Kind.White : ButtonFace.Kind.Grey);
        return canChange;
    }

    public void OnTeamNameChangeCallback()
    {
        if (TeamNameCanChangeCheck())
            UIManager.ReqDialog<UIDialogTeamNameChange>();
        else
            UIToast.instance.ShowToast("チーム名は一度しか変更できません");
    }

    public void OnTeamCommentChangeCallback() => UIManager.ReqDialog<UIDialogCommentChange>();

    public void OnTeamIconChangeCallback() => UIManager.ReqDialog<UIDialogTeamEmblemChange>();

    public void OnGameRecordDetailCallback()
    {
        // While the flag is set the records must be fetched first. Only success clears it; after a
        // failure the dialog opens with what there is, and the next tap asks again.
        if (!GameRecordDataModel.DataRequestFlg)
            OpenRecords();
        else
            new RecordAllRequestPacket().Request(_ =>
            {
                GameRecordDataModel.DataRequestFlg = false;
                OpenRecords();
            }, _ => OpenRecords());

        static void OpenRecords() => UIManager.ReqDialog<UIDialogGameRecord>();
    }

    public void OnClickPennantCallback() => UIDialogTeamPennant.Open(new() { TeamId = teamId, OtherTeamData = otherTeamData });

    // ---- where the other teams' buttons lead

    public void OnClubOpenCallback()
    {
        // Without a packet, as for the own team, there is no club to look up. The league button
        // keeps the same rule.
        if (otherTeamData is not { } team)
            return;
        if (HasClub(team))
            ClubInfoRequestPacket.Request(team.TeamInfo.ClubId,
                answer => UIDialogClanDetail.Open(new() { entity = answer.ClubInfo }));
        else
            UIToast.instance.ShowToast("球会に所属していません");
    }

    public void OnLeagueCallback()
    {
        if (otherTeamData is not { } team)
            return;
        if (IsInLeague(team))
            UIDialogLeagueInfo.Open(new() { teamId = teamId });
        else
            UIToast.instance.ShowToast("リーグに所属していません");
    }
}
