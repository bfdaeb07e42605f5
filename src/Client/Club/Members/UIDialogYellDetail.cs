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
    PlayerIconPresenter m_PlayerIcon = null!;

    protected override void OnStart()
    {
        if (Said.entity is not { } yell)
            return;
        var players = (yell.YellTeamId == TeamDataModel.TeamId ? yell.YellPlayerList : yell.YelledPlayerList) ?? [];
        m_Message.Content = Describe(yell, Said.isRelpy) + (players.Count == 0
            ? "\nこれ以上選手の調子は上がりません"
            : $"\n自チームの選手<color=#e6b905><size=30>{players.Count}</size></color>人の調子が上がりました");
        m_IconArea.SetActive(players.Count > 0);
        new Copies<PlayerIconPresenter>(m_PlayerIcon).Show(players, (icon, player) =>
        {
            icon.SetDisplayData(MasterDataModelUtility.GetPlayerMasterById(player.PlayerId), true, null, false, false, false);
            icon.SetCondition((eCondCode)player.Cond);
        });
    }

    /// <summary>As the player sees it.</summary>
    public static string Describe(ClubYellEntity yell, bool isReply) => yell.YellTeamId == TeamDataModel.TeamId
        ? $"{yell.YelledTeamName.AsWritten()}さん{(isReply ? "にエールをお返ししました" : "とエール交換しました")}"
        : $"{yell.YellTeamName.AsWritten()}さんから{(isReply ? "エールのお返しがありました" : "エール交換されました")}";
}
