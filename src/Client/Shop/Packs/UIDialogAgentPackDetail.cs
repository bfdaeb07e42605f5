/*
 * Sells an agent's packs in a chosen amount and shows price, limit and balance as they change.
 * OnStart subscribes to the agent and to the team's gold; SetAgentData paints the whole dialog,
 * ShowAmount only what depends on the amount. A purchase sets _isBuying, sends the buy request,
 * then reloads the shop, and frees the button after a rest. Each failure frees it at once. The
 * list of amounts is made of PackAgentPresenter rows, which report a tap back to the dialog.
 */
using Kiv.Client.Assets;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Sells packs, up to ten at once. They go to the pack box.</summary>
public sealed class UIDialogAgentPackDetail : UIDialog<UIDialogAgentPackDetail, UIDialogAgentPackDetail.Argument>
{
    public sealed class Argument : UIArgument
    {
        public int agentId;
        /// <summary>He is here for a short time only.</summary>
        public bool isSpecialAgent;
    }

    /// <summary>So long the button rests after a purchase.</summary>
    const double Rest = 2.4;

    public Text textTitle = null!, textDescription = null!, textPackName = null!, textRemaining = null!, textAmount = null!;
    public EmojiText textPrice = null!, textPackAmountPrice = null!;
    public AtlasImage agentImage = null!;
    public List<AtlasImage> packImages = [];
    public RawImage BannerImage = null!;
    public ShopCountDown shopCountDown = null!;
    public SceneObject specialOnly = null!, pullDownObj = null!;
    public ButtonFace requestFace = null!;
    public PackAgentPresenter cellViewTemplate = null!;

    readonly List<PackAgentPresenter> _rows = [];
    AgentResponseEntity _agent = new();
    int _amount = 1;
    bool _isBuying;

    protected override void OnStart()
    {
        pullDownObj.SetActive(false);
        // Each new entity for this agent repaints the dialog. A null is passed over, so the last
        // known data stay on screen.
        ShopDataModel.GetOrDefaultAgent(Said.agentId).Subscribe(agent =>
        {
            if (agent is not null)
                SetAgentData(agent);
        }).AddTo(this);
        // A changed balance can make the chosen amount affordable or too dear, so the button is
        // judged again.
        TeamDataModel.TeamAccount.Value.GoldAmount.Subscribe(_ => ShowAmount()).AddTo(this);
    }

    void SetAgentData(AgentResponseEntity agent)
    {
        // Compared while _agent still holds the old entity, so the banner is loaded only when its
        // address changes.
        if (agent.PackAgentImageURL != _agent.PackAgentImageURL)
            LoadAssetFile.LoadBannerTextureAsync(agent.PackAgentImageURL, BannerImage);
        // Has to come before the texts, because IsSoldOut and ShowAmount read the field and not
        // the parameter.
        _agent = agent;
        textTitle.Content = agent.AgentName;
        textDescription.Content = IsSoldOut ? "ご用意したパックは、すべてお届けしました！" : agent.Description;
        agentImage.spriteName = $"UI_img_agent_{agent.IconImageId:D3}";
        packImages.ForEach(image => image.spriteName = PackLook.SpriteOf(agent.AgentStepPlayerList));
        textPackName.Content = agent.PackName;
        textPrice.Content = ShopRules.PriceText(ShopRules.CurrencyOf(agent), ShopRules.PriceOf(agent))
            + (agent.ItemId > 0 ? $"<size=20>（残り{agent.ItemNumber:#,0}枚）</size>" : "");
        specialOnly.SetActive(Said.isSpecialAgent);
        if (Said.isSpecialAgent)
            shopCountDown.Initialize(agent);
        // A limit of zero or less means no limit. With a limit of 10 and a count of 7 the text
        // says 3.
        textRemaining.Content = agent.UseLimit <= 0
            ? "獲得回数 無制限"
            : $"獲得回数 あと<size=32><color=#e6b905>{agent.UseLimit - agent.Count}</color></size>回";
        ShowAmount();
    }

    // ---- how many

    bool IsSoldOut => _agent.UseLimit > 0 && _agent.Count >= _agent.UseLimit;
    /// <summary>
    /// Measures the chosen amount against what is left: with 3 left, 3 packs pass and 4 do not.
    /// Without a limit it is false.
    /// </summary>
    bool IsOverLimit => _agent.UseLimit > 0 && _agent.UseLimit - _agent.Count < _amount;
    /// <summary>
    /// Compares the whole sum: at 300 each, 10 packs need a balance of 3,000.
    /// </summary>
    bool IsTooDear => ShopRules.BalanceFor(_agent) < ShopRules.PriceOf(_agent) * _amount;

    void ShowAmount()
    {
        textAmount.Content = $"{_amount}パック";
        textPackAmountPrice.Content = ShopRules.PriceText(ShopRules.CurrencyOf(_agent), ShopRules.PriceOf(_agent) * _amount);
        // The colour also depends on _isBuying, which is why SetBuying ends with a call to this
        // method.
        requestFace.ShowAs(_isBuying || IsOverLimit || IsTooDear ? ButtonFace.Kind.Grey : ButtonFace.Kind.Yellow);
    }

    public void OnClickSelectAmountButton()
    {
        // The second argument is a count, so starting from 1 the list ends exactly at the maximum.
        var amounts = Enumerable.Range(1, KivUtilityConstants.PackAgentBuyAmountMax).ToArray();
        _rows.ShowEach(cellViewTemplate, amounts,
            (row, amount) => row.SetData(amount, _agent, amount == _amount, OnClickPackAmountElement));
        pullDownObj.SetActive(true);
    }

    public void OnClickCloseSelectAmountWindow() => pullDownObj.SetActive(false);

    /// <summary>An open list closes before its dialog.</summary>
    public override void OnCloseCallback()
    {
        if (pullDownObj.ActiveSelf)
            OnClickCloseSelectAmountWindow();
        else
            base.OnCloseCallback();
    }

    void OnClickPackAmountElement(int amount)
    {
        _amount = amount;
        ShowAmount();
        OnClickCloseSelectAmountWindow();
    }

    public void OnClickPlayerList() => UIDialogAgentPlayerList.Open(new() { data = _agent });

    // ---- buying

    public void OnClickRequest()
    {
        // Stops a second tap during the requests and during the rest that follows.
        if (_isBuying)
            return;
        if (IsTooDear || IsOverLimit)
        {
            // When both reasons hold, the missing balance is named and not the limit.
            UIToast.instance.ShowToast(!IsTooDear ? "パックの獲得回数が上限に達しています" : ShopRules.CurrencyOf(_agent) switch
            {
                ShopRules.Currency.AgentTicket => "所持チケットが不足している為、購入できません",
                ShopRules.Currency.Gold => "所持ゴールドが不足している為、購入できません",
                _ => "所持クリスタルが不足している為、購入できません",
            });
            return;
        }
        SetBuying(true);
        // The amount can still be changed while the requests run, so the number that was sent is
        // kept for Refresh.
        var bought = _amount;
        ShopPackAgentBuyRequestPacket.Request(_agent.AgentId, bought, _ =>
        {
            UIToast.instance.ShowToast("パックボックスへお届けしました。");
            // The button stays blocked across both requests. Only a success of the second leads to
            // Refresh, which starts the rest; an error in either frees the button without one.
            new ShopInfoRequestPacket().Request(shop => Refresh(shop, bought), _ => SetBuying(false));
        }, _ => SetBuying(false));
    }

    /// <summary>A scout who is not listed any more has sold all he had, or has taken the last ticket.</summary>
    void Refresh(ShopInfoResponsePacket shop, int bought)
    {
        // The answer can arrive after the dialog has gone, and then there is nothing left to
        // paint.
        if (this == null)
            return;
        if (Said.isSpecialAgent && !shop.SpecialAgentList.Exists(agent => agent.AgentId == _agent.AgentId))
        {
            // The shop's answer has no new entity for this agent, so the held one is brought up to
            // date by hand. At a limit of 10 the count becomes 10 and the text says 0 left.
            _agent.count = _agent.useLimit;
            // Only agents paid with an item have a stock to lower: 3 tickets less 3 bought leave
            // 0.
            if (_agent.ItemId > 0)
                _agent.itemNumber -= bought;
            SetAgentData(_agent);
        }
        // Tied to the dialog, so closing it during the rest also ends the timer.
        Observable.Timer(TimeSpan.FromSeconds(Rest)).Subscribe(_ => SetBuying(false)).AddTo(this);
    }

    void SetBuying(bool isBuying)
    {
        // Error callbacks come here directly, without the check in Refresh, and may do so after
        // the dialog has closed.
        if (this == null)
            return;
        _isBuying = isBuying;
        ShowAmount();
    }
}

/// <summary>One number of packs with what they cost together.</summary>
public sealed class PackAgentPresenter : Component
{
    public Text amountText = null!;
    public EmojiText packAmountPriceText = null!;
    public SceneObject selectPanel = null!;

    int _amount;
    Action<int>? _onClick;

    /// <summary>
    /// Keeps the amount and the callback together, so that a later tap reports the amount this row
    /// was last filled with.
    /// </summary>
    public void SetData(int amount, AgentResponseEntity agent, bool isChosen, Action<int> onClick)
    {
        (_amount, _onClick) = (amount, onClick);
        amountText.Content = $"{amount}パック";
        packAmountPriceText.Content = ShopRules.PriceText(ShopRules.CurrencyOf(agent), ShopRules.PriceOf(agent) * amount);
        selectPanel.SetActive(isChosen);
    }

    public void OnClickElement() => _onClick?.Invoke(_amount);
}
