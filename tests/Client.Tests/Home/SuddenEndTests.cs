/*
 * Breaks off actions that cost or give something, and checks that afterwards client and server
 * agree on one outcome. TapAndDie closes the game at a chosen number of frames after the deciding
 * tap and opens it again on the same server data. LoseAnswer instead keeps the game running and
 * drops the reply. As either outcome may be right, the first test compares sums that hold both
 * ways, while the purchase test counts packs exactly.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Client.Matches;
using Kiv.GameDriver;
using Kiv.LocalServer.Teams;
using Kiv.LocalServer.World;
using Kiv.Protocol;
using R3;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>The game and its server die together right after the tap that decides something, or the answer gets lost.</summary>
public sealed class SuddenEndTests() : OwnTime(TimeSpan.FromHours(1))
{
    Driver Driver => _game.Driver;

    /// <summary>
    /// Entries without a positive player id are left out, so the length counts real players.
    /// </summary>
    static TeamStockPlayerResponseEntity[] Stock =>
        [.. TeamDataModel.TeamStockPlayerDictionary.Values.Select(card => card.Value).Where(card => card.PlayerId > 0)];
    static int Boxed => TeamDataModel.PackCollection.Sum(pack => pack.Amount);
    static int Points => TeamDataModel.TeamInfo.Value.TrainingPoint.Value;
    /// <summary>
    /// Sorted, so that two line-ups with the same players in other positions compare as equal.
    /// </summary>
    static long[] Team => [.. TeamDataModel.FielderTeamPlayerCollection.Concat(TeamDataModel.PitcherTeamPlayerCollection)
        .Select(card => card.UniquePlayerId).Order()];

    /// <summary>
    /// With 0 frames the game is closed straight after the tap; with 4 it has run a little further.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(4)]
    public void What_was_under_way_is_done_once_or_not_at_all(int frames)
    {
        _game.Give(Reward.BoxedPack(Packs.Standard, 2), Reward.Training(500));
        Driver.WaitUntil(() => Points > 0, "the gifts have come");

        var team = Team;

        _game.TurnTo("league");
        TapAndDie(frames, "PackBoxButton", "OpenButton");
        // A pack holds five players. Unopened, two packs and no players make 2 * 5 + 0; opened,
        // one pack and five players make 1 * 5 + 5. A pack lost without its players, or players
        // without the loss of the pack, would break the ten.
        Assert.Equal(10, Boxed * 5 + Stock.Length);

        // The other one, so that there is somebody to train.
        _game.TurnTo("league");
        Driver.TapThrough("PackBoxButton", "OpenButton", "SkipButton");
        // Taken after the second pack and before the training, so that a later fall can only come
        // from the training.
        var points = Points;
        _game.TurnTo("team");
        TapAndDie(frames, "TeamTabs/Row/Tab#2", "Cell/Ground#1", "SkillShuffle", "StartButton");
        // Points spent must go with one card in training, and points kept with none.
        Assert.Equal(Stock.Count(card => card.StockStatusCode == eStockStatusCode.ON_TRAINING_SHUFFLE), Points < points ? 1 : 0);

        _game.TurnTo("team");
        TapAndDie(frames, "TeamEditButton", "AutoTeamMake", "OkButton", "TeamDataSave");
        // The save may have arrived or not; the set of players must be the same in both cases.
        Assert.Equal(team, Team);
    }

    [Fact]
    public void A_team_whose_registration_went_unanswered_has_watched_nothing()
    {
        MatchResultReadData.SetRead(eMatchTypeCode.REGULAR, RegularSeriesDataModel.LatestPlayed!.Series, eRoundCode.ROUND_3);
        // Apply writes the record to the saved data, so that there is something on disk which the
        // restart could wrongly bring back.
        MatchResultReadData.Apply(eMatchTypeCode.REGULAR);
        _game.CloseDialogs();
        _game.Play(["@UIDialogDeleteAccount", "1", "DeleteButton", "1", "OkButton", "+AgreeButton", "1"]);
        // Set just before the registration, so that the deletion above still gets its answers.
        ApiManager.instance.dummyError = true;
        _game.Register("汐見ランタンズ");
        Driver.WaitForLoading();
        Restart();
        Assert.Equal(-1, MatchResultReadData.LatestReadWeekRegular);
    }

    [Fact]
    public void What_was_bought_without_an_answer_is_paid_once_and_the_next_pack_is_another_one()
    {
        _game.Give(Reward.Gold(1_000_000));
        _game.CloseDialogs();
        LoseAnswer();
        // The client has not heard of the purchase yet, so it shows no pack.
        Assert.Equal(0, Boxed);
        // The player taps again while the game is still asking what it has.
        using var impatient = HomeRequestPacket.response.Skip(1).Take(1).Subscribe(_ => Buy());
        // Errors are off again, so this unrelated request gets through and gives the game occasion
        // to ask for its state.
        new RankingRequestPacket().Request();
        Driver.WaitUntil(() => Boxed > 0, "the game asks what it has");
        Rest();
        // The impatient second tap falls into the time before the first purchase is settled, and
        // must not become a second pack.
        Assert.Equal(1, Boxed);

        LoseAnswer();
        new RankingRequestPacket().Request();
        Driver.WaitUntil(() => Boxed == 2, "the game asks what it has");
        Rest();
        // With nothing left unsettled, the same purchase is a new one and adds a third pack.
        Buy();
        Driver.WaitUntil(() => Boxed == 3, "another pack has come");

        void Rest()
        {
            Driver.WaitForLoading();
            Driver.Step();
        }

        static void Buy() => ShopPackAgentBuyRequestPacket.Request(4, 1);

        // The error must be on before the request leaves and stay on until loading is over, else
        // the answer could still come through. Switching it off lets later requests work again.
        void LoseAnswer()
        {
            ApiManager.instance.dummyError = true;
            Buy();
            Driver.Step();
            Driver.WaitForLoading();
            ApiManager.instance.dummyError = false;
        }
    }

    /// <summary>
    /// The last name is the tap that decides; those before it only lead there. It is waited for and
    /// tapped separately, so that the frames are counted from this very tap.
    /// </summary>
    void TapAndDie(int frames, params string[] names)
    {
        Driver.TapThrough(names[..^1]);
        Driver.WaitFor(names[^1]);
        Driver.WaitForRest();
        Driver.Tap(names[^1]);
        Driver.Step(frames);
        Restart();
        _game.CloseDialogs();
    }
}
