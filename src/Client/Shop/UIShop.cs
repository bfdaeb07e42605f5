/*
 * Runs the shop's page: it requests the shop's state on start, hands each answer to the tiles and
 * sections, and reacts when header or footer ask for a part of it. Show passes the fixed tiles
 * only ids; they draw themselves from ShopDataModel. It also sets the footer's unread mark from
 * the start times of the special scouts and the stored time of the last look.
 */
using System.Globalization;
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>The shop's page: scouts, order cards, gold.</summary>
public sealed class UIShop : Component
{
    public Text textAgentPoint = null!;
    public NestableScrollRect scrollRect = null!;
    public ShopPartsAgent normalAgent = null!, premiumAgent = null!, packAgent = null!, legendAgent = null!;
    public ShopLineupSpecialAgents lineupSpecialAgent = null!;
    public ShopLineupGolds lineupGolds = null!;

    /// <summary>The lesson about scouts begins here.</summary>
    public void SetTutorial() => TutorialManager.Instance?.TutorialTextProcessing(
        eTutorialId.Text1_2, true,
        new UIDialogTutorialText.Argument.Mask { MaskTransform = normalAgent.Rect, OnMaskButton = normalAgent.OnClick });

    protected override void OnStart()
    {
        var (header, footer) = (UIHeader.instance, UIFooter.instance);
        WhenAsked(header.OnMoveGold, ShowGold);
        // They are earned, not sold.
        WhenAsked(header.OnMoveCrystal, () => UIDialogMission.Open(new()));
        // These end on the page as it stands.
        WhenAsked(footer.OnMoveAgent, () => { });
        // Nothing to show, but the flag still has to be cleared, or the next request would be no
        // change.
        WhenAsked(footer.OnMoveOrderCard, () => { });
        new ShopInfoRequestPacket().Request();
        new ShopFormationListUpRequestPacket().Request();
        ShopInfoRequestPacket.response.Subscribe(Show).AddTo(this);
        ShopDataModel.AgentPoint.Subscribe(points => textAgentPoint.Content = $"<size=30>{points:#,0}</size>pt").AddTo(this);
    }

    /// <summary>
    /// Treats a flag as a one-time request. It is lowered before the action runs, so that raising
    /// it again counts as a change; the lowering itself is filtered out.
    /// </summary>
    void WhenAsked(ReactiveProperty<bool> flag, Action show) => flag.Where(isAsked => isAsked).Subscribe(_ =>
    {
        flag.Value = false;
        show();
    }).AddTo(this);

    /// <summary>The section's head to the upper edge, as far as the page goes on below it.</summary>
    void ShowGold()
    {
        var (content, section) = (scrollRect.Content!, lineupGolds.Rect);
        // The height that can be scrolled. At 0 or less all fits, and dividing by it must be
        // avoided.
        var hidden = content.Height - scrollRect.Viewport.Height;
        scrollRect.StopMovement();
        // Position 0 is the bottom, and the sum takes gold as the last section. With a page of
        // 3000, a view of 1000 and a section of 1400, it is 400 / 2000 = 0.2. A section lower than
        // the view gives a negative number, clamped to 0.
        scrollRect.VerticalPosition = hidden <= 0 ? 0 : Math.Clamp((section.Height - scrollRect.Viewport.Height) / hidden, 0, 1);
    }

    void Show(ShopInfoResponsePacket shop)
    {
        // During the first tutorial step the lesson's scout takes the place of the normal one, and
        // SetTutorial points at that same tile.
        var first = TutorialManager.IsTutorialStep(eTutorialStepCode.STEP1) ? shop.TutorialPremiumAgent : shop.NormalAgent;
        normalAgent.Setup(first.AgentId, false);
        packAgent.Setup(shop.PackAgent.AgentId, false);
        premiumAgent.Setup(shop.PremiumAgent.AgentId, false);
        legendAgent.Setup(shop.LegendAgent.AgentId, false);
        lineupSpecialAgent.Setup(shop.SpecialAgentList);
        lineupGolds.Setup(shop.ShopGoldList);
        // No mark while the player has the shop's page open.
        UIFooter.instance.UpdateUnreadIcon(FooterIcon.eFooterType.Shop, !IsLooking && HasNewAgent(shop.SpecialAgentList), -1);
    }

    static bool IsLooking => UIManager.currentScreen is HomePager { PageIndex.Value: (int)FooterIcon.eFooterType.Shop };

    /// <summary>Somebody has come since the player last looked in.</summary>
    static bool HasNewAgent(List<AgentResponseEntity> specialAgents)
    {
        // A missing or unreadable value ends as 0, so any scout then counts as new.
        _ = long.TryParse(Preferences.GetString(KivPrefsConstants.ShopLastCheckDateTime, "0"),
            CultureInfo.InvariantCulture, out var lastLook);
        // Only the latest start matters: a last look at 100 with starts 90 and 120 gives true.
        // Without scouts the maximum is 0 instead of an exception.
        return lastLook < specialAgents.Select(agent => ApiTimeUtil.ToUnixTime(agent.StartDateTime)).DefaultIfEmpty(0).Max();
    }
}
