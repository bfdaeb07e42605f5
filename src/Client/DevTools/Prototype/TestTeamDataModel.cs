/*
 * Makes a random league and holds it for screens. TestTeamDummyData fills a list of raw
 * TestTeamServer records, and the caller passes that list to TestTeamDataModel.SetData, which
 * wraps each record in a TestTeamClientData with reactive properties. The model is a single shared
 * instance, so the league last set is the one that all its users see.
 */
namespace Kiv.Client.DevTools;

/// <summary>A team as a server would send it.</summary>
public sealed class TestTeamServer
{
    public int TeamId, UserId, IconId, ClubId, ClubRole, TrophyCount, RunsScored, Runs, WinAverageRankingNum, BattingAverageRankingNum, Win,
        Loss, Draw;
    public string Name = "", Comment = "";
    public bool IsChangeNameFlag;
    public float BattingAverage, EarnedRunAverage, GameBehind;
}

/// <summary>A league by chance, at the end of its 36 games.</summary>
public sealed class TestTeamDummyData
{
    /// <summary>
    /// Grows with each Initialize; nothing clears it, so use a new object for a new league.
    /// </summary>
    readonly List<TestTeamServer> serverDataList = [];

    public void Initialize(int teamNum)
    {
        for (var i = 0; i < teamNum; i++)
        {
            var win = DummyDataUtil.GetInt(0, 36);
            // Losses are drawn from the games that the wins leave over, so the draws below cannot
            // fall under 0. With 20 wins the bound is 16; 10 losses then leave 36 - 20 - 10 = 6
            // draws.
            var loss = DummyDataUtil.GetInt(0, 36 - win);
            // Whole numbers are drawn and then divided, which fixes the decimals: 275 / 1000f is
            // an average of 0.275, and 35 / 10f is 3.5 games behind. TeamId and UserId are both i,
            // so user 0 owns team 0, while both rankings start at 1.
            serverDataList.Add(new()
            {
                TeamId = i, UserId = i, ClubId = i, ClubRole = i, Name = $"Player{i}", Comment = "よろしくね！！",
                TrophyCount = DummyDataUtil.GetInt(0, 9000),
                RunsScored = DummyDataUtil.GetInt(0, 9000), Runs = DummyDataUtil.GetInt(0, 9000),
                BattingAverage = DummyDataUtil.GetInt(0, 1000) / 1000f, EarnedRunAverage = DummyDataUtil.GetInt(0, 1000) / 1000f,
                WinAverageRankingNum = i + 1, BattingAverageRankingNum = i + 1,
                Win = win, Loss = loss, Draw = 36 - win - loss, GameBehind = DummyDataUtil.GetInt(0, 100) / 10f,
            });
        }
    }

    /// <summary>
    /// An empty league, also after Initialize(0), logs an error and gives null; otherwise the
    /// caller gets the list itself.
    /// </summary>
    public List<TestTeamServer>? GetTeamDataList()
    {
        if (serverDataList.Count > 0)
            return serverDataList;
        Debug.LogError("not create List");
        return null;
    }
}

/// <summary>The same team for screens, which watch its values.</summary>
public sealed class TestTeamClientData(TestTeamServer server)
{
    /// <summary>
    /// Copied once from the record, like the properties below, so later changes to the record do
    /// not show.
    /// </summary>
    public ReactiveProperty<int> TeamId { get; } = new(server.TeamId);
    public ReactiveProperty<int> UserId { get; } = new(server.UserId);
    public ReactiveProperty<string> Name { get; } = new(server.Name);
    public ReactiveProperty<int> IconId { get; } = new(server.IconId);
    public ReactiveProperty<int> ClubId { get; } = new(server.ClubId);
    public ReactiveProperty<int> ClubRole { get; } = new(server.ClubRole);
    public ReactiveProperty<int> TrophyCount { get; } = new(server.TrophyCount);
    public ReactiveProperty<string> Comment { get; } = new(server.Comment);
    public ReactiveProperty<bool> IsChangeNameFlag { get; } = new(server.IsChangeNameFlag);
    public ReactiveProperty<int> RunsScored { get; } = new(server.RunsScored);
    public ReactiveProperty<int> Runs { get; } = new(server.Runs);
    public ReactiveProperty<float> BattingAverage { get; } = new(server.BattingAverage);
    public ReactiveProperty<float> EarnedRunAverage { get; } = new(server.EarnedRunAverage);
    public ReactiveProperty<int> BattingAverageRankingNum { get; } = new(server.BattingAverageRankingNum);
    public ReactiveProperty<int> WinAverageRankingNum { get; } = new(server.WinAverageRankingNum);
    public ReactiveProperty<int> Win { get; } = new(server.Win);
    public ReactiveProperty<int> Loss { get; } = new(server.Loss);
    public ReactiveProperty<int> Draw { get; } = new(server.Draw);
    public ReactiveProperty<float> GameBehind { get; } = new(server.GameBehind);
}

public sealed class TestTeamDataModel
{
    static readonly TestTeamDataModel Instance = new();

    public List<TestTeamClientData> clientDataList { get; } = [];

    public static TestTeamDataModel GetInstance() => Instance;

    /// <summary>
    /// Refills the same list with new objects, so team objects fetched before no longer belong to
    /// the model.
    /// </summary>
    public void SetData(List<TestTeamServer> records)
    {
        clientDataList.Clear();
        clientDataList.AddRange(records.Select(record => new TestTeamClientData(record)));
    }

    /// <summary>
    /// Gives the first team whose current UserId matches, or null when none does, as before the
    /// first SetData.
    /// </summary>
    public TestTeamClientData? GetMyTeamData(int userId) => clientDataList.Find(team => team.UserId.Value == userId);
}
