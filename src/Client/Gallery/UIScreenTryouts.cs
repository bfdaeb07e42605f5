/*
 * Drives the try-out parts of the gallery: a tap counter, a panel that slides away, and random
 * chat, league, roster and season data. OnClickData runs once at the start and again on request,
 * each time replacing the shared team and player models before the texts are drawn from them.
 */
using Kiv.Client.Boot;
using Kiv.Client.Data;
using Kiv.Client.DevTools;
using Kiv.Client.UI.TweenSystem;
using Kiv.Protocol;

namespace Kiv.Client.Gallery;

/// <summary>The third page of the gallery: parts that no screen needs yet, and data made by chance to fill screens with.</summary>
public sealed class UIScreenTryouts : UIScreen
{
    Text m_Taps = null!, m_Chat = null!, m_Table = null!;
    SceneObject m_Icons = null!;
    TestController m_Roster = null!;
    DummySeasonResultData m_Season = null!;
    int _taps;
    bool _isHidden;

    protected override void OnStart() => OnClickData();

    void OnTap() => m_Taps.Content = $"{++_taps}回";
    /// <summary>
    /// The assignment inside the text resets the counter and shows 0 in one step.
    /// </summary>
    void OnHold() => m_Taps.Content = $"{_taps = 0}回";

    void OnClickMove()
    {
        // The flag must flip first, as the call below passes its new state.
        _isHidden = !_isHidden;
        UITransition.SetVisibleByParent(m_Icons, !_isHidden, false);
    }

    void OnClickRegister() => UIManager.ReqScreen<UIScreenRegister>();

    void OnClickData()
    {
        m_Chat.Content = string.Join('\n', DummyDataUtil.GetList(4, _ => $"{DummyDataUtil.GetName()}: {DummyDataUtil.GetMessage(true)}"));

        var teams = new TestTeamDummyData();
        // Five teams keep the list from being empty, so GetTeamDataList cannot give null below.
        teams.Initialize(5);
        TestTeamDataModel.GetInstance().SetData(teams.GetTeamDataList()!);
        m_Table.Content = string.Join('\n', TestTeamDataModel.GetInstance().clientDataList.Select(
            team => $"{team.Name}　{team.Win}勝 {team.Loss}敗 {team.Draw}分　打率 {team.BattingAverage.Value:.000}"));
        m_Roster.OnServer();
    }

    /// <summary>Another place at each tap, from the first to the last.</summary>
    void OnClickSeason()
    {
        m_Season.regularTeamRankTable = new()
        {
            win = 71, lose = 34, draw = 3, fielderR = 512, pitcherR = 371, ab = 3600, h = 1010, hr = 88, sb = 41, ip = 2916, er = 340,
        };
        // Without master players raking is 0 and FirstOrDefault gives the default key, so this
        // does not throw.
        m_Season.hrRegularFielderTitleRankTable = new()
        {
            raking = MasterDataModel.PlayerDictionary.Count > 0 ? 1 : 0, hr = 31, playerId = MasterDataModel.PlayerDictionary.Keys.FirstOrDefault(),
        };
        m_Season.newSeasonTeamList = DummyDataUtil.GetList(9, i => new TeamProfileResponseEntity
        {
            teamId = i + 1, teamName = DummyDataUtil.GetName(), trophy = DummyDataUtil.GetInt(0, 9000), teamEmblemId = i + 1,
        });
        m_Season.Show();
        // Moves on after Show, so the present place is shown first. 9 leads to 10, and 10 % 10 + 1
        // back to 1.
        m_Season.ranking = m_Season.ranking % 10 + 1;
    }
}
