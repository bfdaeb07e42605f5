/*
 * Keeps in yellStatus whether the team given to Setup can get a yell now, and acts on it when the
 * button is clicked. The status is worked out again on Setup, when clubMemberStatus changes and
 * when the shared countdown ends. Between these, UpdateTime only rewrites the remaining time.
 */
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>Sends a yell to a team, or says why that is not possible now.</summary>
public sealed class CountdownYell : Countdown
{
    /// <summary>
    /// The number of a value is the index of the toggle's state, so a new order here needs the same
    /// order there.
    /// </summary>
    public enum eYellStatus { Disable, LimitDay, SameTeam, Countdown, Enable }

    Text? m_TextTime = null;
    CompositeToggleBase? m_ToggleStatus = null;

    public eYellStatus yellStatus { get; private set; } = eYellStatus.Enable;
    public int teamId { get; private set; }

    public void Setup(int teamId)
    {
        this.teamId = teamId;
        CheckActivation();
    }

    protected override void OnStart()
    {
        onUpdate = UpdateTime;
        onEnd = CheckActivation;
        SetObservable(ClanDataModel.yellCountdown);
        ClanDataModel.clubMemberStatus.Subscribe(_ => CheckActivation()).AddTo(this);
    }

    public void CheckActivation()
    {
        var status = ClanDataModel.clubMemberStatus.Value;
        // The first match wins: a team already yelled at gives SameTeam even when no yells remain
        // and the countdown is still running.
        yellStatus = status.YellTeamIdList is not { } yelled ? eYellStatus.Disable
            : yelled.Contains(teamId) ? eYellStatus.SameTeam
            : status.YellRemainCount <= 0 ? eYellStatus.LimitDay
            : ClanDataModel.yellCountdown.CurrentValue > TimeSpan.Zero ? eYellStatus.Countdown
            : eYellStatus.Enable;
        m_ToggleStatus?.indexValue = (int)yellStatus;
        UpdateTime(ClanDataModel.yellCountdown.CurrentValue);
    }

    public void UpdateTime(TimeSpan span) => m_TextTime?.Content = ClubTime.Text(span);

    public void OnClickSendYell()
    {
        if (yellStatus == eYellStatus.Enable)
            ClubYellRequestPacket.Request(teamId, answer => UIDialogYellDetail.Open(new() { entity = answer.ClubYell }));
        else
            UIToast.instance.ShowToast(yellStatus switch
            {
                eYellStatus.LimitDay => "1日に可能なエール交換回数が上限に達しています",
                eYellStatus.SameTeam => "同じチームに1日2回以上エール交換できません",
                eYellStatus.Countdown => "前回のエール交換から一定時間はエール交換できません",
                _ => "エールできません",
            });
    }
}
