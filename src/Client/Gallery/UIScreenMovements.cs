using Kiv.Client.UI.TweenSystem;

namespace Kiv.Client.Gallery;

/// <summary>The fourth page of the gallery: small parts that move, follow and answer, placed by the template alone.</summary>
public sealed class UIScreenMovements : UIScreen
{
    PageView m_Pages = null!;
    PageIndicator m_Dots = null!;
    TweenPath m_Runner = null!;

    protected override void OnStart()
    {
        m_Pages.onChangePage += (number, page) => page.Owner.GetComponentInChildren<Text>(true)!.Content = $"{number + 1}回";
        m_Pages.ResetAllItem();
        m_Pages.WatchEachFrame(pages => (int)MathF.Round(pages.anchoredPosition / pages.sizePerPage))
            .Subscribe(page => m_Dots.index = page).AddTo(this);
    }

    /// <summary>Around the bases.</summary>
    void OnRun() => Game.Current.Tweens.To(m_Runner, () => 0f, way => m_Runner.Sample(way, false), 1f, 3);
}
