/*
 * Tells the outcome of a yell from the player's own side. Describe words who yelled at whom, and
 * OnStart adds how many own players gained and shows one icon for each. Both compare YellTeamId
 * with the own team to find the side.
 */
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Protocol;

namespace Kiv.Client.Club;

/// <summary>What a yell has brought: the own players who are in better form now.</summary>
public sealed class UIDialogYellDetail : UIDialog<UIDialogYellDetail, UIDialogYellDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        /// <summary>It answered a yell.</summary>
        public bool isRelpy;
        public ClubYellEntity? entity;
    }

    Text m_Message = null!;
    SceneObject m_IconArea = null!;
    CheeredPlayer m_Player = null!;

    protected override void OnStart()
    {
        // Without an entity the dialog is left unfilled.
        if (Said.entity is not { } yell)
            return;
        // The sender's players are in YellPlayerList, the receiver's in YelledPlayerList. A
        // missing list counts as empty, which gives the text that no more can be gained and hides
        // the icon area.
        var players = (yell.YellTeamId == TeamDataModel.TeamId ? yell.YellPlayerList : yell.YelledPlayerList) ?? [];
        m_Message.Content = Describe(yell, Said.isRelpy) + (players.Count == 0
            ? "\nこれ以上選手の調子は上がりません"
            : $"\n自チームの選手<color=#e6b905><size=30>{players.Count}</size></color>人の調子が上がりました");
        m_IconArea.SetActive(players.Count > 0);
        new Copies<CheeredPlayer>(m_Player).Show(players, (view, player) => view.Set(player));
    }

    /// <summary>As the player sees it.</summary>
    public static string Describe(ClubYellEntity yell, bool isReply) => yell.YellTeamId == TeamDataModel.TeamId
        ? $"{yell.YelledTeamName.AsWritten()}さん{(isReply ? "にエールをお返ししました" : "とエール交換しました")}"
        : $"{yell.YellTeamName.AsWritten()}さんから{(isReply ? "エールのお返しがありました" : "エール交換されました")}";
}

/// <summary>A player in better form.</summary>
public sealed class CheeredPlayer : Component
{
    PlayerIconPresenter m_Icon = null!;

    public void Set(ClubYellPlayerResponseEntity player)
    {
        // The icon comes from the master data by id, but the condition comes from the answer.
        m_Icon.SetDisplayData(MasterDataModelUtility.GetPlayerMasterById(player.PlayerId), true, null, false, false, false);
        m_Icon.SetCondition((eCondCode)player.Cond);
    }
}
