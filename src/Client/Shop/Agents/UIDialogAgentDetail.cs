/*
 * Leads from a scout's offer over the dealing of candidates to the signing of one. The scout's
 * stream redraws the dialog through SetAgentData, except while _isDealing is set: then the
 * answer's data waits until agentLineupCard has dealt all cards. The signing is requested in the
 * card's detail and reaches this dialog through ShopAgentSignRequestPacket.response. OnSigned then
 * clears the cards and shows the new player, and AfterAcquisition decides whether the dialog
 * closes.
 */
using Kiv.Client.Home;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>A scout: for his price he brings candidates, of whom one may be signed.</summary>
public sealed class UIDialogAgentDetail : UIDialog<UIDialogAgentDetail, UIDialogAgentDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int agentId;
    }

    public Text textTitle = null!, textDescription = null!, textRemaining = null!,
        textStepCount = null!, textButton = null!, textHint = null!;
    public EmojiText textPrice = null!, textRePrice = null!;
    public AtlasImage agentImage = null!;
    public ShopCountDown shopCountDown = null!;
    public AgentLineupCard agentLineupCard = null!;
    public SceneObject stepCountObj = null!, rePriceObj = null!;
    public UIAnimation rePriceAnim = null!;
    public KivButtonEx buttonToRequest = null!, buttonClose = null!;
    public ButtonFace requestFace = null!;

    /// <summary>
    /// Begins as an empty agent, so the first data already has a candidate list to be compared
    /// with.
    /// </summary>
    AgentResponseEntity _agent = new();
    /// <summary>While cards are dealt, the dialog keeps telling what led to them.</summary>
    bool _isDealing;

    /// <summary>
    /// In a lesson the prices are zero, the close button is gone and the scout has picture 0.
    /// </summary>
    bool IsLesson => Said.agentId >= KivUtilityConstants.TutorialAgentId || TutorialManager.IsTutorialStep(eTutorialStepCode.STEP1);
    bool IsLimit => _agent.UseLimit == _agent.Count;

    protected override void OnStart()
    {
        var agent = ShopDataModel.GetOrDefaultAgent(Said.agentId);
        buttonClose.Interactable = !IsLesson;
        buttonClose.Owner.SetActive(!IsLesson);
        agent.Subscribe(now =>
        {
            if (now is null || _isDealing)
                return;
            // He was already here with them, or the answer that brought them got lost.
            if (now.AgentStatusCode == eAgentStatusCode.LIST_UP && !IdsOf(now).SequenceEqual(IdsOf(_agent)))
                agentLineupCard.Setup(now.AgentPlayerList, skipAnimation: true);
            // Has to follow the comparison above, as it replaces _agent; done earlier, the ids
            // would always be equal and the cards never set up.
            SetAgentData(now);
        }).AddTo(this);
        // Of a signing before this dialog opened there is nothing left to tell.
        var isOpen = false;
        ShopAgentSignRequestPacket.response.Where(_ => isOpen).Subscribe(OnSigned).AddTo(this);
        // Raised only after Subscribe has returned, so an old answer that is replayed during the
        // call still meets false and is dropped.
        isOpen = true;
    }

    static IEnumerable<long> IdsOf(AgentResponseEntity agent) => agent.AgentPlayerList.Select(player => player.UniquePlayerId);

    void SetAgentData(AgentResponseEntity agent)
    {
        _agent = agent;
        var (currency, price, rePrice) = IsLesson
            ? (ShopRules.Currency.Crystal, 0, 0)
            : (ShopRules.CurrencyOf(agent), ShopRules.PriceOf(agent), ShopRules.RePriceOf(agent));
        // The step shows only if the scout has at least two ranges of requests and was asked at
        // least once.
        var isStepped = agent.AgentStepPlayerList.Count >= 2 && agent.Step > 0;
        var isListed = agent.AgentStatusCode == eAgentStatusCode.LIST_UP;

        textTitle.Content = agent.AgentName;
        textDescription.Content = agent.Description;
        // D3 pads with zeros: image 7 is "UI_img_agent_007".
        agentImage.spriteName = $"UI_img_agent_{(IsLesson ? 0 : agent.IconImageId):D3}";
        shopCountDown.Initialize(ShopRules.EndOf(agent), IsLesson);
        shopCountDown.Owner.SetActive(ShopRules.IsTimed(agent));
        // A limit of 5 with 2 signed leaves 3; a limit below 1 stands for no limit.
        textRemaining.Content = agent.UseLimit >= 1
            ? $"獲得人数 あと<size=32><color=#e6b905>{agent.UseLimit - agent.Count}</color></size>人"
            : "獲得人数 無制限";

        textPrice.Content = ShopRules.PriceText(currency, price)
            + (currency == ShopRules.Currency.AgentTicket ? $"<size=20>（残り{agent.ItemNumber:#,0}枚）</size>" : "");
        stepCountObj.SetActive(isStepped);
        textStepCount.Content = $"{agent.Step}";
        // A negative price hides the line, while a price of zero is shown.
        rePriceObj.SetActive(isStepped && rePrice >= 0);
        textRePrice.Content = ShopRules.PriceText(currency, rePrice);

        // Reads the state set just above, so the order matters: where the price for asking again
        // is visible, that one is due.
        var cost = rePriceObj.ActiveSelf ? rePrice : price;
        // Three cases turn the button grey: the limit is reached, a lesson already has its
        // candidates, or outside a lesson the balance is below the cost. This is only the look;
        // OnClickRequest decides by itself what a tap does.
        var isOff = IsLimit || IsLesson && isListed || !IsLesson && ShopRules.BalanceFor(agent) < cost;
        requestFace.ShowAs(isOff ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow);
        textButton.Content = isListed ? ":UI_icon_refresh: 再依頼" : "依頼";
        textHint.Content = isListed ? "候補の選手をタップして1人選んでください" : "依頼すると候補の選手が紹介されます";
        agentLineupCard.SetNoneCardList(agent.ListUpNumber);
    }

    // ---- asking for candidates

    public void OnClickRequest()
    {
        if (_isDealing)
            return;
        // The tutorial deals candidates only once, so one of them must be chosen; outside it,
        // asking again is allowed until the limit.
        if (TutorialManager.IsTutorial() && _agent.AgentStatusCode == eAgentStatusCode.LIST_UP)
            UIToast.instance.ShowToast("選手を1人選んで下さい");
        else if (!TutorialManager.IsTutorial() && IsLimit)
            UIToast.instance.ShowToast("選手の獲得人数が上限に達しています");
        else
            RequestShopAgentListUp();
    }

    void RequestShopAgentListUp()
    {
        // Set before the request, so that new data from the stream cannot reveal the candidates
        // ahead of the animation. EndDealing lifts it after the last card, or at once from the
        // request's other callback.
        _isDealing = true;
        buttonToRequest.Interactable = false;
        ShopAgentListUpRequestPacket.Request(Said.agentId, OnListed, _ => EndDealing());
    }

    void OnListed(ShopAgentListUpResponsePacket answer)
    {
        // The dialog may have been destroyed while the request was under way.
        if (this == null)
            return;
        // Remembered before SetAgentData can switch the object on, so the animation plays only
        // when the price newly appears.
        var wasStepped = rePriceObj.ActiveSelf;
        agentLineupCard.Setup(answer.Agent.AgentPlayerList, skipAnimation: false);
        // Assigned before DoListCard starts, so the end of the dealing cannot be missed.
        agentLineupCard.onListUpCompleteCallback = () =>
        {
            SetAgentData(answer.Agent);
            EndDealing();
            if (rePriceObj.ActiveSelf && !wasStepped)
                rePriceAnim.Show();
        };
        agentLineupCard.DoListCard();
        // The request may have used tickets, so the shop's data is fetched again.
        if (ShopRules.CurrencyOf(answer.Agent) == ShopRules.Currency.AgentTicket)
            new ShopInfoRequestPacket().Request();
    }

    void EndDealing()
    {
        if (this == null)
            return;
        _isDealing = false;
        buttonToRequest.Interactable = true;
    }

    public void OnClickPlayerList() => UIDialogAgentPlayerList.Open(new() { data = _agent });

    // ---- somebody has signed

    void OnSigned(ShopAgentSignResponsePacket answer)
    {
        // The signature comes from the card's detail, which is open as this dialog's child;
        // without a child there is nothing to close or celebrate.
        if (child is not UIDialog detail)
            return;
        detail.Close();
        agentLineupCard.DoUnlistCard();
        new ShopInfoRequestPacket().Request();
        // What comes next waits until the player has closed the presentation of the new card.
        UIDialogPlayerAcquisition.Open(answer.SignTeamStockPlayer, answer.SnsShare, !TutorialManager.IsTutorial())
            ?.onHidden += _ => AfterAcquisition(answer);
    }

    /// <summary>A lesson goes on in the league, as soon as the server knows; a scout who has found his last player leaves.</summary>
    void AfterAcquisition(ShopAgentSignResponsePacket answer)
    {
        if (this == null)
            return;
        // Take(1) lets the tutorial move on once only, even if the step is reported again. Outside
        // the tutorial, a scout of type OTHERS closes the dialog when the answer's list no longer
        // contains him.
        if (TutorialManager.IsTutorial())
            TutorialDataModel.TeamTutorial.Where(tutorial => tutorial.TutorialStepCode == eTutorialStepCode.STEP2).Take(1).Subscribe(_ =>
            {
                UIFade.instance.Show();
                UIFooter.instance.OnClickPageIcon((int)UIScreenHome.ePageId.League);
                Close();
            }).AddTo(this);
        else if (answer.AgentTypeCode == eAgentTypeCode.OTHERS && !answer.SpecialAgentList.Exists(agent => agent.AgentId == answer.AgentId))
            Close();
    }
}
