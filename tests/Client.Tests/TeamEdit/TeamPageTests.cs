/*
 * Checks the team page by running the game frame by frame and reading the rows a player would see.
 * The constructor loads forty players and one order card, then puts the page into a scene. The
 * decks come later, in each test, and the page fills its rows over several frames, which is why
 * the tests wait before they read.
 */
using Kiv.Client.Data;
using Kiv.Client.TeamEdit;
using Kiv.Client.Tests.Data;
using Kiv.Client.UI;
using Kiv.Engine.Drawing;
using Kiv.Engine.Scenes;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.TeamEdit;

public sealed class TeamPageTests : Answers, IDisposable
{
    readonly SceneObject _page;

    public TeamPageTests()
    {
        Answer(new MasterDataRequestPacket(), new MasterDataResponsePacket
        {
            playerList = [.. Enumerable.Range(1, 40).Select(id => new PlayerResponseEntity { playerId = id, displayName3 = $"選手{id}" })],
            formationList =
            [
                new()
                {
                    // Positions run against the batting order, from 9 for order 0 down to 1 for
                    // order 8, so a page that mixed up the two would show the wrong icon.
                    formationId = 5, formationName = "疾風の九人",
                    formationPositionList = [.. Enumerable.Range(0, 9)
                        .Select(order => new FormationPositionResponseEntity { battingOrder = order, position = 9 - order })],
                },
            ],
        });
        TeamDataModel.OverWriteTeamFielderDataList(
            [.. Enumerable.Range(1, 40).Select(id => new TeamPlayerResponseEntity { uniquePlayerId = id, playerId = id })]);
        UIStage.Open();
        _page = m_game.Templates.Instantiate("UITeamData");
        m_game.Scenes.Create("Page").Add(_page);
    }

    /// <summary>
    /// The page is destroyed at once, so that it does not go on reacting to team data set by a
    /// later test.
    /// </summary>
    public void Dispose() => _page.DestroyNow();

    /// <summary>
    /// The third batter is left out on purpose. The hook has to run after the ids are set, as the
    /// record is built by hand and not decoded.
    /// </summary>
    static TeamDeckResponseEntity Deck(eDeckCode code, params long[] farm)
    {
        var deck = new TeamDeckResponseEntity
        {
            deck = (int)code, formationId = 5, regular1stUniquePlayerId = 1, regular2ndUniquePlayerId = 2,
            regular4thUniquePlayerId = 4, fielderFarmUniquePlayerIdList = [.. farm],
        };
        deck.OnAfterDeserialize(s_japan);
        return deck;
    }

    /// <summary>
    /// Runs at 30 frames a second, so 3 seconds are 90 steps; no real time passes.
    /// </summary>
    void Wait(double seconds)
    {
        for (var i = 0; i < seconds * 30; i++)
            m_game.Step(1 / 30.0);
    }

    UITeamDataPlayerPresenter[] Rows(string group) =>
        [.. _page.GetComponentsInChildren<UITeamDataPlayerPresenter>().Where(row => row.Owner.Parent!.Name == group && IsSeen(row.Owner))];

    /// <summary>
    /// A row without a canvas group counts as seen; one that is faded below half does not, even
    /// while it is still active.
    /// </summary>
    static bool IsSeen(SceneObject row) => row.ActiveInHierarchy && row.GetComponentInChildren<CanvasGroup>() is not { Alpha: < 0.5f };

    [Fact]
    public void A_quick_change_of_deck_leaves_no_player_of_the_last_one()
    {
        TeamDataModel.OverWriteTeamDeckEntityList(
            [Deck(eDeckCode.REGULAR, 11, 12, 13, 14, 15), Deck(eDeckCode.CONVENTION, 21, 22), Deck(eDeckCode.RESERVE2)]);
        // Short enough to change the deck while the first one, with its five farm players, may
        // still be filling in. Rows that arrive late would then stand beside the two expected
        // ones.
        Wait(0.2);
        _page.GetComponent<UITeamData>()!.OnDeckChangeCallback();
        Wait(3);
        Assert.Equal(["選手21", "選手22"], Rows("farmFielderTransfom").Select(row => row.nameText!.Content));
    }

    [Fact]
    public void Batters_stand_where_the_order_card_puts_them()
    {
        TeamDataModel.OverWriteTeamDeckEntityList([Deck(eDeckCode.REGULAR, 11)]);
        Wait(3);
        // The empty third place keeps its row, so the fourth batter is at index 3. His order is 3,
        // which the card above gives position 6, shown by the left icon.
        var fourth = Rows("startingFielderTransfom")[3];
        Assert.Equal(("4", "UI_icon_position_left", "選手4"),
            (fourth.orderNumText!.Content, fourth.fieldImage!.spriteName, fourth.nameText!.Content));
        var farm = Assert.Single(Rows("farmFielderTransfom"));
        Assert.False(farm.orderNumText!.Owner.ActiveInHierarchy);
        Assert.Equal("UI_icon_position_01", farm.fieldImage!.spriteName);
    }
}
