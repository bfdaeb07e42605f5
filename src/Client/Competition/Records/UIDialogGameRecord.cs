/*
 * Fills the own team's record screen once, when the dialog starts: name, emblem and stadium from
 * the team's data, then the league record, the titles and the cups from GameRecordDataModel. A
 * result that is null is replaced by a new one, so each block is still written. Texts and values
 * are matched by position alone, so the order of values in each call must follow the order of the
 * texts in the scene.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Client.Matches;

namespace Kiv.Client.Competition;

/// <summary>All that the own team has achieved: its figures, its titles and cups, and albums of the cards that it has had.</summary>
public sealed class UIDialogGameRecord : UIDialog
{
    Image m_Stadium = null!, m_Emblem = null!;
    Text m_TeamName = null!;
    SceneObject m_NoGames = null!, m_NoTitles = null!;

    /// <summary>Wins, losses, draws.</summary>
    List<Text> m_Balance = [];
    /// <summary>Average, home runs, steals; earned runs, strikeouts, saves.</summary>
    List<Text> m_Figures = [];
    /// <summary>In the order of the season report.</summary>
    List<Text> m_Titles = [];
    /// <summary>First, second and third places, the balance, entries.</summary>
    List<Text> m_Events = [], m_Clubs = [];

    protected override void OnStart()
    {
        var team = TeamDataModel.TeamInfo.Value;
        m_TeamName.Content = team.TeamName.Value;
        LoadAssetFile.LoadTeamIconAsync(team.TeamEmblemId.Value, m_Emblem);
        LoadAssetFile.LoadStadiumImageAsync(team.LeagueRankCode.Value, m_Stadium);
        SetLeagueRecord();
        SetTitles();
        SetCups();
    }

    void SetLeagueRecord()
    {
        var total = GameRecordDataModel.TeamResult.Value ?? new();
        m_NoGames.SetActive(total.Games < 1);
        Write(m_Balance, Own(total.Win), Own(total.Lose), Own(total.Draw));
        // The inner calls work out the rate from its parts, the outer ones turn that rate into
        // text.
        Write(m_Figures,
            Own(GameCalculate.GetBattingAverage(GameCalculate.GetBattingAverage(total.FielderH, total.FielderAb))),
            Own(total.FielderHr), Own(total.FielderSb),
            Own(GameCalculate.GetEarnedRunAverage(GameCalculate.GetEarnedRunAverage(total.PitcherEr, total.PitcherIp))),
            Own(total.PitcherSo), Own(total.PitcherSv));

        // Numbers get group separators, so 1234 becomes 1,234 and 0 stays 0; the averages are text
        // already and pass the format unchanged.
        static string Own(object value) => SecretNumbers.Own($"{value:#,0}");
    }

    void SetTitles()
    {
        var titles = GameRecordDataModel.TitleResult.Value ?? new();
        int[] counts =
        [
            titles.FielderAvgCount, titles.FielderHrCount, titles.FielderRbiCount, titles.FielderSbCount,
            titles.PitcherEraCount, titles.PitcherWCount, titles.PitcherSvCount, titles.PitcherSoCount,
        ];
        m_NoTitles.SetActive(counts.Sum() < 1);
        // The cast gives Write eight separate values; the int array itself would arrive as one
        // single object.
        Write(m_Titles, [.. counts.Cast<object>()]);
    }

    void SetCups()
    {
        var events = GameRecordDataModel.EcTeamResult.Value ?? new();
        Write(m_Events, events.WinnerCount, events.SecondCount, events.ThirdCount,
            $"{events.Win}勝 {events.Lose}負 {events.Draw}分", events.EntryCount);
        var clubs = GameRecordDataModel.CcTeamResult.Value ?? new();
        Write(m_Clubs, clubs.WinnerCount, clubs.SecondCount, clubs.ThirdCount, $"{clubs.Win}勝 {clubs.Lose}負 {clubs.Draw}分",
            clubs.Round1EntryCount, clubs.Round2EntryCount, clubs.FinalEntryCount);
    }

    static void Write(List<Text> places, params object[] values)
    {
        // Zip stops at the shorter side: a text without a value keeps what it had, and a value
        // without a text is dropped.
        foreach (var (place, value) in places.Zip(values))
            place.Content = $"{value:#,0}";
    }
}
