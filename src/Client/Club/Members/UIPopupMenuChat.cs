using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.Client.Matches;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>A small menu at the row of a team that was tapped: its profile, and for members a yell and a practice match.</summary>
public sealed class UIPopupMenuChat : Component
{
    [Flags]
    public enum Buttons { Profile = 1, Yell = 2, Practice = 4 }

    /// <summary>Between the menu and its row.</summary>
    const float Gap = 16;

    CompositeToggleBase m_ToggleButtons = null!;
    CountdownYell? m_CountdownYell = null;
    UIAnimation? m_Anim = null;
    SceneObject m_ArrowUp = null!, m_ArrowDown = null!;
    Buttons m_AvailableButtons = Buttons.Profile | Buttons.Yell | Buttons.Practice;

    public Buttons availableButtons { get => m_AvailableButtons; set => m_AvailableButtons = value; }

    /// <summary>The row that the menu belongs to; none while it is closed.</summary>
    public RectTransform? TargetTransform { get; private set; }
    public int teamId { get; private set; }

    public void Open(TeamProfileResponseEntity team, RectTransform row, bool playSe) => Open(team.TeamId, row, playSe);

    /// <summary>A yell has been sent: there is nothing more to choose. An earlier yell's answer is told once more here.</summary>
    protected override void OnStart()
    {
        var isNew = false;
        ClubYellRequestPacket.response.Where(_ => isNew).Subscribe(answer =>
        {
            if (answer.ClubYell.YelledTeamId == teamId)
                Close(false);
        }).AddTo(this);
        isNew = true;
    }

    /// <summary>A second tap on the same row closes it.</summary>
    public void Open(int teamId, RectTransform row, bool playSe)
    {
        if (TargetTransform == row)
        {
            Close(playSe);
            return;
        }
        if (playSe)
            SoundManager.Instance?.Play(SeType.eSeType.Positive, true);
        this.teamId = teamId;
        m_ToggleButtons.maskValue = (int)(m_AvailableButtons & (IsMember(teamId)
            ? Buttons.Profile | Buttons.Yell | Buttons.Practice : Buttons.Profile));
        Owner.SetActive(true);
        m_CountdownYell?.Setup(teamId);
        m_Anim?.Show();
        MoveTo(row);
    }

    public void MoveTo(RectTransform row)
    {
        TargetTransform = row;
        Place(row);
    }

    public void Close(bool playSe)
    {
        if (!Owner.ActiveSelf)
            return;
        if (playSe)
            SoundManager.Instance?.Play(SeType.eSeType.Negative, true);
        TargetTransform = null;
        Owner.SetActive(false);
    }

    static bool IsMember(int teamId)
    {
        var club = TeamDataModel.TeamInfo.Value.ClubId.Value;
        return club > 0 && ClanDataModel.GetClub(club).Value.ClubMemberList?.Exists(member => member.TeamId == teamId) == true;
    }

    /// <summary>Below the row, or above it where there is no room.</summary>
    void Place(RectTransform row)
    {
        var room = Owner.Parent!.Rect;
        var (top, bottom) = (room.FromWorldPoint(row.ToWorldPoint(row.Rect.Max)).Y, room.FromWorldPoint(row.ToWorldPoint(row.Rect.Min)).Y);
        var height = Rect.Height;
        var isBelow = bottom - Gap - height >= room.Rect.Min.Y;
        Rect.LocalPosition = new(Rect.LocalPosition.X, isBelow ? bottom - Gap - height / 2 : top + Gap + height / 2);
        m_ArrowUp.SetActive(isBelow);
        m_ArrowDown.SetActive(!isBelow);
    }

    public void OnClickProfile()
    {
        Close(false);
        UIDialogTeamProfile.Open(teamId);
    }

    public void OnClickPractiseMatch()
    {
        Close(false);
        var opponent = teamId;
        PracticeMatchRequestPacket.Request(eMatchTypeCode.PRACTICE, opponent, _ =>
        {
            if (PracticeMatchDataModel.PracticeMatchRoundCollection.FirstOrDefault() is { } first)
                UIDialogMatchResult.Open(new()
                {
                    roundCode = eRoundCode.ROUND_1, MatchType = eMatchTypeCode.PRACTICE, isRequestPractice = true, VsTeamId = opponent,
                    SeriesId = first.MatchDetailInfo.SeriesId,
                });
        });
    }
}
