using System.Collections;
using Kiv.Client.Competition;
using Kiv.Client.Tutorial;
using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>
/// The table on which a scout or a pack lays out cards. They are dealt face down and turned over one by one, the best one last;
/// a tap meanwhile turns over all that are left.
/// </summary>
public sealed class AgentLineupCard : Component
{
    const float BetweenDeals = 0.1f, Discarding = 0.2f, LargestScale = 1.3f;

    public List<DealtCard> cards = [];
    /// <summary>The empty places of the table, where it shows them.</summary>
    public List<SceneObject> noneCardList = [];
    /// <summary>Holds the places where they may grow: few cards are shown larger, as far as the window has room.</summary>
    public RectTransform? table;
    /// <summary>Takes all taps while cards are dealt.</summary>
    public SceneObject barrier = null!;
    public bool isPackAgent;
    public Rays? rays;

    List<AgentPlayerResponseEntity> _players = [];
    Routine? _dealing;
    bool _isHurried;

    /// <summary>Runs once, when the cards lie open.</summary>
    public Action? onListUpCompleteCallback { get; set; }
    /// <summary>Whom to mark as new; without it, the album tells.</summary>
    public HashSet<int>? firstSeen { get; set; }

    public void Setup(List<AgentPlayerResponseEntity> agentPlayerList, bool skipAnimation)
    {
        _players = [.. agentPlayerList.OrderBy(player => DealtCard.RarityOf(player))];
        if (!skipAnimation)
            return;
        ShowOpen();
        StartRoutine(TellLesson());
    }

    public void SetNoneCardList(int listNum)
    {
        for (var i = 0; i < noneCardList.Count; i++)
            noneCardList[i].SetActive(i < listNum);
        OnRectChanged();
    }

    protected override void OnRectChanged()
    {
        if (table == null)
            return;
        var width = table.Width * Math.Max(1, noneCardList.Count(place => place.ActiveSelf)) / noneCardList.Count;
        var scale = Math.Clamp(Math.Min(Rect.Width / width, Rect.Height / table.Height), 1, LargestScale);
        table.SetLocalScale(scale, scale);
    }

    /// <summary>Whatever lies on the table goes first.</summary>
    public void DoListCard()
    {
        _dealing?.Stop();
        barrier.SetActive(true);
        _dealing = StartRoutine(Deal());
    }

    public void DoUnlistCard()
    {
        foreach (var card in cards)
            card.Discard();
    }

    public void Hurry() => _isHurried = true;

    IEnumerator Deal()
    {
        if (cards.Exists(card => card.isLying))
        {
            DoUnlistCard();
            yield return new WaitForSeconds(Discarding);
        }
        var dealt = cards.Take(_players.Count).ToArray();
        SetNoneCardList(dealt.Length);
        var isSpecial = _players.Exists(player => DealtCard.RarityOf(player) >= eCardRarityCode.ULTRA_RARE);
        SoundManager.Instance?.Play(isSpecial ? SeType.eSeType.SpecialListUp : SeType.eSeType.NormalListUp);
        for (var i = 0; i < dealt.Length; i++)
        {
            dealt[i].Deal(_players[i], _players, isPackAgent);
            yield return Pause(BetweenDeals);
        }
        yield return Pause(0.35f);
        foreach (var card in dealt)
        {
            if (_isHurried)
                break;
            rays?.Color = card.card.light;
            card.Open();
            yield return Pause(card.card.turningTime);
        }
        ShowOpen();
        _isHurried = false;
        var callback = onListUpCompleteCallback;
        onListUpCompleteCallback = null;
        callback?.Invoke();
        yield return StartRoutine(TellLesson());
    }

    IEnumerator Pause(float seconds)
    {
        for (var wait = new WaitForSeconds(seconds); wait.KeepWaiting && !_isHurried;)
            yield return null;
    }

    void ShowOpen()
    {
        for (var i = 0; i < cards.Count; i++)
            if (i < _players.Count)
                cards[i].ShowOpen(_players[i], _players, isPackAgent, IsNew(_players[i].PlayerId));
            else
                cards[i].Owner.SetActive(false);
        SetNoneCardList(_players.Count);
        barrier.SetActive(false);
    }

    bool IsNew(int playerId) => !TutorialManager.IsTutorialStep(eTutorialStepCode.STEP1)
        && (firstSeen?.Contains(playerId) ?? !GameRecordDataModelUtility.AlbumHaveCheck(playerId));

    /// <summary>The first lesson lets the player pick a card.</summary>
    IEnumerator TellLesson()
    {
        if (!TutorialManager.IsTutorialStep(eTutorialStepCode.STEP1))
            yield break;
        UIBarrier.instance.AddCondition("tutorial", this);
        yield return null;
        yield return new WaitWhile(() => UIManager.isBusy);
        UIBarrier.instance.RemoveCondition("tutorial");
        TutorialManager.Instance?.TutorialTextProcessing(eTutorialId.Text1_3, true, [.. cards.Take(_players.Count).Select(card =>
            new UIDialogTutorialText.Argument.Mask
            {
                MaskTransform = card.Rect, OnMaskButton = card.OnClick, IsHandText = false,
            })]);
    }
}
