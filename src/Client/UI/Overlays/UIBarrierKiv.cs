/*
 * Blocks input during server requests and fades a loading picture in and out. Each fetch that
 * ApiManager reports adds a condition tied to IsAnswered and starts a delay, after which
 * showLoading turns true if the barrier still blocks. The picture follows showLoading alone, which
 * SetBarrier also sets directly and which goes back to false a frame after the blocking ends.
 */
using System.Collections;
using Kiv.Client.Api;
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.UI;

/// <summary>Also blocks while the player waits for the server, and shows after a second that the game is waiting.</summary>
public sealed class UIBarrierKiv : UIBarrier
{
    const string FadeId = "loadingObject";

    static readonly Func<bool> IsAnswered = () => !ApiManager.instance.isAwaited;

    static readonly PerGame<ReactiveProperty<bool>> _showLoading = new(() => new(false));

    CanvasGroup m_LoadingObject = null!;
    UITweenRotation m_Ball = null!;

    public new static UIBarrierKiv? instance => UIBarrier.instance as UIBarrierKiv;
    public static ReactiveProperty<bool> showLoading => _showLoading.Value;

    /// <summary>Blocks, and shows so at once.</summary>
    public void SetBarrier(string barrierKey, bool barrierOn)
    {
        if (barrierOn)
            AddCondition(barrierKey);
        else
            RemoveCondition(barrierKey);
        showLoading.Value = barrierOn;
    }

    protected override void OnStart()
    {
        ApiManager.OnFetch += Block;
        // The event belongs to the class, so it would go on calling a barrier that is gone.
        Own(Disposable.Create(() => ApiManager.OnFetch -= Block));
        this.WatchEachFrame(barrier => barrier.isBlocking).Where(blocking => !blocking)
            .DelayFrame(1).Subscribe(_ => showLoading.Value = false).AddTo(this);
        m_LoadingObject.Alpha = 0;
        m_LoadingObject.Owner.SetActive(false);
        // A subscriber gets the present value at once. False is skipped, as the picture is already
        // off; true passes, so a wait that began earlier still shows.
        showLoading.Skip(showLoading.Value ? 0 : 1).Subscribe(ShowLoading).AddTo(this);
    }

    void Block(Type request)
    {
        if (IsAnswered())
            return;
        AddCondition($"ApiManager.Fetch_{request.Name}", IsAnswered);
        StartRoutine(ShowIfLong());
    }

    IEnumerator ShowIfLong()
    {
        yield return new WaitForSeconds(KivUtilityConstants.BarrierLoadingIconShowDelay);
        if (isBlocking)
            showLoading.Value = true;
    }

    void ShowLoading(bool on)
    {
        var all = Game.Current.Tweens;
        // Otherwise the end of an old fade-out could switch off a picture that has just been asked
        // for.
        all.Kill(FadeId);
        m_LoadingObject.Owner.SetActive(true);
        m_Ball.Play();
        all.To(Owner, () => m_LoadingObject.Alpha, alpha => m_LoadingObject.Alpha = alpha, on ? 1 : 0, 0.05f).SetId(FadeId).OnComplete(() =>
        {
            if (on)
                return;
            m_Ball.Kill();
            m_LoadingObject.Owner.SetActive(false);
        });
    }
}
