/*
 * Plays weeks of six seconds until seven missions have been rewarded, going through the real
 * dialogs. The mission that wants a web page visited is settled first, since playing alone would
 * not do it. Then each round lets a week pass, and if anything is cleared, TakeRewards empties
 * both tabs from the top and notes what it took in a shared set. Tap carries all of this by
 * repeating a tap until its effect shows.
 */
using Kiv.Client.Core;
using Kiv.Client.Data;
using Kiv.Client.Home;
using Kiv.GameDriver;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Home;

/// <summary>A new owner plays on and takes what his missions give.</summary>
public sealed class MissionTests() : OwnTime(TimeSpan.FromSeconds(Week))
{
    const int Week = 6, Missions = 7;

    Driver Driver => _game.Driver;

    /// <summary>
    /// Read anew at each call, so a value must be stored before a tap if it is to be compared
    /// afterwards.
    /// </summary>
    static int Crystals => TeamDataModel.TeamAccount.Value.CrystalAmount.Value;
    static int Gold => TeamDataModel.TeamAccount.Value.GoldAmount.Value;

    [Fact]
    public void The_first_seven_missions_are_done_by_playing()
    {
        _game.CloseDialogs();
        VisitThePage();
        // The season belongs to the key, so the same mission may give its reward again in another
        // season, but not twice in one.
        var done = new HashSet<(int, int)>();
        // Each round steps one week, so 36 rounds are the limit; a round that finds nothing to
        // take counts as well.
        for (var weeks = 0; done.Count < Missions; weeks++)
        {
            Assert.True(weeks < 36, $"After a whole season only {string.Join(", ", done)} are done");
            _game.CloseDialogs();
            Driver.StepSeconds(Week);
            Driver.WaitForLoading();
            _game.CloseDialogs();
            if (MissionDataModel.ClearMissionCount.Value == 0)
                continue;
            Tap("MissionButton", () => Driver.TryFind("NormalTab") is not null);
            TakeRewards("NormalTab", MissionDataModel.NormalMissionList, done);
            TakeRewards("SeasonTab", MissionDataModel.SeasonMissionList, done);
        }
    }

    /// <summary>What waits for its reward comes first.</summary>
    void TakeRewards(string tab, IReadOnlyList<MissionResponseEntity> missions, HashSet<(int Season, int Mission)> done)
    {
        // The page's owner is named like the tab without its last three letters: "SeasonTab" must
        // lead to "Season". Without this wait, "Cell 0" could still be tapped on the other page.
        Tap(tab, () => Driver.Find("Pages").GetComponentInChildren<MissionPage>()!.Owner.Name == tab[..^3]);
        // The first entry is read again each time round, and the loop ends when it is no longer
        // CLEAR. The few frames between give the list time to move up; the list must not be empty.
        for (; missions[0] is { TeamMissionStatusCode: eTeamMissionStatusCode.CLEAR } mission; Driver.Step(3))
        {
            Assert.True(done.Add((mission.season, mission.MissionId)), $"{mission.Name} gives its reward twice");
            var reward = mission.RewardList[0];
            var (crystals, gold) = (Crystals, Gold);
            Tap("Cell 0", () => Driver.TryFind("RewardGetButton") is not null);
            // The reward is claimed once the detail dialog has gone, and only then are the
            // balances compared.
            Tap("RewardGetButton", () => Driver.TryFind("UIDialogMissionDetail") is null);
            // What the matches have earned meanwhile comes along.
            Assert.InRange(Crystals - crystals, reward.RewardKindCode == eRewardKindCode.CRYSTAL ? reward.Amount : 0, int.MaxValue);
            // A reward of another kind sets the lower bound to 0, so gold may grow but must not
            // shrink.
            Assert.InRange(Gold - gold, reward.RewardKindCode == eRewardKindCode.GOLD ? reward.Amount : 0, int.MaxValue);
        }
    }

    /// <summary>In weeks as short as these, news from the server may come in the middle of a tap and swallow it.</summary>
    void Tap(string name, Func<bool> done)
    {
        // The effect is looked for before the first tap, so nothing is tapped if it is already
        // there. Otherwise five taps are tried, half a second apart, before the test fails.
        Driver.WaitForRest();
        for (var tries = 0; !done(); tries++)
        {
            Assert.True(tries < 5, $"{name} does nothing");
            Driver.Tap(name);
            Driver.StepSeconds(0.5);
            Driver.WaitForRest();
        }
    }

    /// <summary>The one mission that is done outside the game.</summary>
    void VisitThePage()
    {
        var visited = "";
        // Replaces the real browser by one that only remembers the address; the base class puts
        // the former one back in Dispose.
        KivUtility.Browser = url => visited = url;
        // Single also demands that there is exactly one such mission, and throws otherwise.
        var visit = MissionDataModel.NormalMissionList.Single(
            mission => mission.MissionTargetKindCode == eMissionTargetKindCode.SITE_TRANSITION);
        UIDialogMissionDetail.Open(new() { missionType = eMissionType.Normal, missionData = visit });
        // The reward button shows that the visit counted. The reward itself is left for
        // TakeRewards, which expects to find it unclaimed.
        Tap("ChallengeButton", () => Driver.TryFind("RewardGetButton") is not null);
        Assert.Equal(visit.Url, visited);
    }
}
