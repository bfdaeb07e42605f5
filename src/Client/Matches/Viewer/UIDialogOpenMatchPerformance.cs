/*
 * Presents the two teams and the match title during an entrance animation, then waits for a tap to
 * leave. OnStart runs Initialize as a routine, which fills the widgets, plays the entrance and
 * sets _isWaitingTap once it is over. Close reads that flag to decide between hurrying the
 * entrance and playing the exit, after which the dialog is removed. Club names come from separate
 * requests that the entrance does not wait for.
 */
using System.Collections;
using Kiv.Client.Assets;
using Kiv.Client.Competition;
using Kiv.Client.Data;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Matches;

/// <summary>Both teams before the match. A tap hurries their entrance; the next one begins the match.</summary>
public sealed class UIDialogOpenMatchPerformance : UIDialog<UIDialogOpenMatchPerformance, UIDialogOpenMatchPerformance.Argument>
{
    public sealed class Argument : UIArgument
    {
        public MatchDetailTeamResponseEntity homeTeam = new(), awayTeam = new();
    }

    const string Number = "<size=45><color=#ffd940>{0}</color></size>";

    Image m_Background = null!;
    /// <summary>The emblem, and its large shadow on the cloth.</summary>
    List<Image> m_HomeEmblem = [], m_AwayEmblem = [];
    Text m_MatchTitle = null!, m_MatchNumber = null!, m_HomeTeam = null!, m_AwayTeam = null!, m_HomeClub = null!, m_AwayClub = null!;
    AnimationController m_Animation = null!;

    /// <summary>
    /// The first is set when the entrance has ended; the second keeps further taps from starting
    /// the exit again.
    /// </summary>
    bool _isWaitingTap, _isClosing;

    protected override void OnStart() => StartRoutine(Initialize(Said.homeTeam, Said.awayTeam));

    public override void Close()
    {
        // At this speed the rest of the entrance passes almost at once, which ends the wait in
        // Initialize.
        if (!_isWaitingTap)
            m_Animation.CurrentAnimator.Speed = 1000;
        else if (!_isClosing)
        {
            _isClosing = true;
            m_Animation.Play("Exit", () => UIManager.BackDialog(this));
        }
    }

    public override void OnCloseCallback() => Close();

    IEnumerator Initialize(MatchDetailTeamResponseEntity home, MatchDetailTeamResponseEntity away)
    {
        LoadAssetFile.LoadBgMatchStadiumImageAsync(InGameController.GroundOf(home, away), m_Background);
        // Null when the player's team is in neither place; the rank then falls back to INVALID and
        // a regular match gets no title.
        var own = home.TeamId == TeamDataModel.TeamId ? home : away.TeamId == TeamDataModel.TeamId ? away : null;
        SetMatchInfo(MatchDataModel.MatchDetailInfo.Value!, own?.LeagueRankCode ?? eLeagueRankCode.INVALID);
        Introduce(home, m_HomeTeam, m_HomeClub, m_HomeEmblem);
        Introduce(away, m_AwayTeam, m_AwayClub, m_AwayEmblem);

        m_Animation.Play("Start");
        yield return new WaitWhile(m_Animation.IsPlaying);
        // Undoes a hurried entrance; otherwise the exit would run at 1000 times its speed too.
        m_Animation.CurrentAnimator.Speed = 1;
        _isWaitingTap = true;
    }

    /// <summary>The record does not know the clubs. The match begins without them when they cannot be had.</summary>
    static void Introduce(MatchDetailTeamResponseEntity team, Text name, Text club, List<Image> emblems)
    {
        (name.Content, club.Content) = (team.TeamName, "");
        foreach (var emblem in emblems)
            LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId, emblem);
        // No request is sent in the tutorial, so the club name stays empty there.
        if (!TutorialManager.IsTutorial())
            TeamInfoRequestPacket.Request(team.TeamId, answer =>
            {
                // The answer can arrive after the dialog has gone, so the text is checked before
                // it is written. A team whose club role is INVALID keeps the empty name.
                if (club.OrNull() is not null && answer.TeamInfo.ClubRoleTypeCode != eClubRoleTypeCode.INVALID)
                    club.Content = answer.TeamInfo.ClubName;
            });
    }

    void SetMatchInfo(MatchDetailInfoResponseEntity info, eLeagueRankCode rank)
    {
        // The round code counts from 0, so code 0 is shown as 1, enlarged and coloured by the
        // Number format.
        var round = $"第{string.Format(Number, (int)info.RoundCode + 1)}戦";
        (m_MatchTitle.Content, m_MatchNumber.Content) = info.MatchTypeCode switch
        {
            eMatchTypeCode.EC => (TournamentDataModel.EcSectionInfo.Value?.Name ?? "", round),
            eMatchTypeCode.PRACTICE => ("練習試合", round),
            eMatchTypeCode.REGULAR => (
                rank == eLeagueRankCode.INVALID ? "" : $"{ConvertFromDefine.GetLeagueRankName(rank)}リーグ {info.Season}シーズン",
                $"第{string.Format(Number, info.Week + 1)}節　{round}"),
            _ => ("チュートリアル", round),
        };
        // An empty title, as when the EC section is not loaded, hides its whole object.
        m_MatchTitle.Owner.SetActive(m_MatchTitle.Content != "");
    }
}
