using Kiv.Client.Boot;
using Kiv.Client.DevTools;
using Kiv.Client.UI.TweenSystem;

namespace Kiv.Client.Gallery;

/// <summary>The third page of the gallery: parts that no screen needs yet, and data made by chance to fill screens with.</summary>
public sealed class UIScreenTryouts : UIScreen
{
    Text m_Taps = null!, m_Chat = null!, m_Table = null!, m_Roster = null!;
    SceneObject m_Icons = null!;
    int _taps;
    bool _isHidden;

    protected override void OnStart() => OnClickData();

    void OnTap() => m_Taps.Content = $"{++_taps}回";
    void OnHold() => m_Taps.Content = $"{_taps = 0}回";

    void OnClickMove()
    {
        _isHidden = !_isHidden;
        UITransition.SetVisibleByParent(m_Icons, !_isHidden, false);
    }

    void OnClickRegister() => UIManager.ReqScreen<UIScreenRegister>();

    void OnClickData()
    {
        m_Chat.Content = string.Join('\n', DummyDataUtil.GetList(4, _ => $"{DummyDataUtil.GetName()}: {DummyDataUtil.GetMessage(true)}"));

        var teams = new TestTeamDummyData();
        teams.Initialize(5);
        TestTeamDataModel.GetInstance().SetData(teams.GetTeamDataList()!);
        m_Table.Content = string.Join('\n', TestTeamDataModel.GetInstance().clientDataList.Select(
            team => $"{team.Name}　{team.Win}勝 {team.Loss}敗 {team.Draw}分　打率 {team.BattingAverage.Value:.000}"));

        var players = new TestPlayerData();
        players.Initialize();
        TestPlayerDataModel.GetInstance().SetData(players.GetPlayerParamList()!);
        m_Roster.Content = string.Join('\n', TestPlayerDataModel.GetInstance().clientDataList.Take(9).Select(
            player => $"{player.BattingOrder}番 {player.Position}　{player.Name}　ミート {player.Meet}　パワー {player.Power}　走力 {player.Run}"));
    }
}
