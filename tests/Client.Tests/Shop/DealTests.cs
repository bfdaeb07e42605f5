/*
 * Buys and sells through the game's own dialogs, with a local server that keeps the account. The
 * constructor enters the game with that account and opens a screen for the dialogs to stand on;
 * Dispose gives the account up. The tests tap objects by name and compare the client's models
 * before and after, so the gold, cards and offers they see have come back from the server. One
 * test opens no dialog and compares the promises printed on packs.
 */
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Client.Player;
using Kiv.Client.Shop;
using Kiv.Client.UI;
using Kiv.Engine.Controls;
using Kiv.Engine.Input;
using Kiv.GameDriver;
using Kiv.LocalServer.Features.Shop;
using Kiv.LocalServer.World;
using Kiv.Protocol;
using Xunit;

namespace Kiv.Client.Tests.Shop;

/// <summary>What a player pays for, with a server that takes the money.</summary>
public sealed class DealTests : IDisposable
{
    readonly Driver _driver = new();
    readonly LocalAccount _account;

    public DealTests()
    {
        _account = new(_driver);
        _account.EnterGame();
        UIStage.Open("UIScreenGallery");
        _driver.WaitForRest();
    }

    public void Dispose() => _account.Dispose();

    /// <summary>
    /// Reads the balance of the moment, so a test has to note it before its first tap.
    /// </summary>
    static int Gold => TeamDataModel.TeamAccount.Value.GoldAmount.Value;

    /// <summary>
    /// Waits for the object to appear and then for the screen to come to rest, as a tap during a
    /// transition could miss it.
    /// </summary>
    void Tap(string name)
    {
        _driver.WaitFor(name);
        _driver.WaitForRest();
        _driver.Tap(name);
    }

    [Fact]
    public void Somebody_whom_a_scout_brings_is_signed_and_offered_on_the_market()
    {
        var before = Gold;
        UIDialogAgentDetail.Open(new() { agentId = 1 });
        Tap("RequestButton");
        _driver.WaitUntil(() => _driver.Find<Selectable>("RequestButton").IsInteractable(), "the cards lie open");
        Tap("CardButton");
        Tap("SignButton");
        Tap("UIDialogPlayerAcquisition/Frame/SkipArea");
        // The server decides who is signed, so the id can be learned only from its answer.
        var signed = ShopAgentSignRequestPacket.response.Value!.SignTeamStockPlayer.UniquePlayerId;
        // Request and signing together cost 1500. The card must be both in the stock and marked as
        // new.
        Assert.Equal((before - 1_500, true, true),
            (Gold, TeamDataModel.TeamStockPlayerDictionary.ContainsKey(signed), NewStockManager.Instance.HaveCheck(signed)));
        Tap("Rest/CloseButton");
        _driver.WaitForRest();
        Assert.Null(_driver.TryFind("DealtCard"));

        UIDialogPlayerDetail.Open(new()
        {
            parts = UIDialogPlayerDetail.eParts.ForSelling, transferSlotId = 1, UniquePlayerId = signed,
            teamStockPlayerList = [TeamDataModel.TeamStockPlayerDictionary[signed].Value],
        });
        Tap("PriceField");
        // After the backspace the field still holds no number. Enter ends the typing, and a second
        // Enter must not start the sale by itself.
        _driver.Type("-abc");
        _driver.Press(Key.Backspace);
        _driver.Press(Key.Enter);
        _driver.StepSeconds(1);
        _driver.Press(Key.Enter);
        Assert.Null(_driver.TryFind("UIDialogSignTrade"));
        Tap("SellButton");
        Tap("OkButton");
        // Slot 1 of the market is the first entry of the list. The offer comes with the server's
        // answer, hence the wait.
        _driver.WaitUntil(() => TransferDataModel.TransferTeamPlayerList[0].UniquePlayerId == signed, "the card is on the market");
        var offer = TransferDataModel.TransferTeamPlayerList[0];
        // Without a number it is the lowest price.
        var prices = MasterDataModel.GameDesign.TransferGameDesign.MarketPrice;
        // Cards of rarity NORMAL have a lowest price of their own, and every other rarity shares
        // the rare one.
        var lowest = MasterDataModel.PlayerDictionary[offer.PlayerId].CardRarityCode == eCardRarityCode.NORMAL
            ? prices.NormalMarketPriceItem.MinPrice : prices.RareMarketPriceItem.MinPrice;
        Assert.Equal((eTeamTransferPlayerStatusCode.REGIST, lowest), (offer.TeamTransferPlayerStatusCode, offer.Price));
    }

    [Fact]
    public void Offers_that_end_together_ask_the_market_once()
    {
        _driver.Game.Templates.Instantiate("UITransfers", UIManager.currentScreen!.Owner);
        _driver.StepSeconds(1);
        // With a single running offer the test would prove nothing, so it first makes sure that
        // there are several.
        Assert.True(TransferDataModel.MarketTransferTeamPlayerList.Count(
            slot => slot.TeamTransferPlayerStatusCode == eTeamTransferPlayerStatusCode.REGIST) > 1);
        var sent = new List<Type>();
        ApiManager.OnFetch += sent.Add;
        // Sets the clock one second before the refresh, so that the next two seconds carry it past
        // the end of the offers.
        ApiTimeUtil.SetServerTime(ApiTimeUtil.ToUnixTime(TransferDataModel.RefreshListDateTime.Value) - 1);
        _driver.StepSeconds(2);
        _driver.WaitForLoading();
        // Leaves time for a second request, which would then show up in the list.
        _driver.StepSeconds(1);
        // The event belongs to the whole process and would go on filling this list in later tests.
        // The delegate here equals the one added above, because target and method are the same.
        ApiManager.OnFetch -= sent.Add;
        Assert.Equal([typeof(TransferInfoRequestPacket)], sent);
    }

    /// <summary>The server draws the shop's banners, the game the packs themselves.</summary>
    [Fact]
    public void A_pack_wears_the_same_paper_everywhere()
    {
        var world = new GameWorld(7);
        // The left side is the promise stored with a pack, the right side the one worked out from
        // its card rates. A change to either alone makes them differ.
        Assert.Equal(Packs.All.Select(pack => pack.Promise),
            Packs.All.Select(pack => PackLook.PromiseOf([CardRates.Of(world, pack.Rates, pack.Cards)])));
    }

    [Fact]
    public void Packs_are_bought_into_the_box_and_opened_there()
    {
        var before = Gold;
        UIDialogAgentPackDetail.Open(new() { agentId = 4 });
        Tap("RequestButton");
        // The pack arrives with the server's answer. The gold is compared only after that, when
        // the 4000 have been taken.
        _driver.WaitUntil(() => TeamDataModel.PackCollection.Count > 0, "the pack has come");
        Assert.Equal(before - 4_000, Gold);
        UIManager.ReqDialog<UIDialogPackBox>();
        Tap("OpenButton");
        _driver.WaitFor("SkipButton");
        Tap("SkipButton");
        Tap("CloseButton");
        // Opening empties the box and leaves five cards. Entries without a player are not counted.
        Assert.Equal((0, 5),
            (TeamDataModel.PackCollection.Count, TeamDataModel.TeamStockPlayerDictionary.Values.Count(card => card.Value.PlayerId > 0)));
    }
}
