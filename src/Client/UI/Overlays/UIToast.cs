namespace Kiv.Client.UI;

/// <summary>A short notice that goes away by itself.</summary>
[UIPrefab("UI/UIToast", UILayer.Foreground)]
public sealed class UIToast : UISingleton<UIToast>
{
    UIAnimation m_Anim = null!;
    Text m_Text = null!;

    /// <summary>A new notice takes the place of the one that still stands.</summary>
    public void ShowToast(Phrase text)
    {
        m_Text.Content = text.ToString();
        m_Anim.Show(false, HideToast);
    }

    public void HideToast() => m_Anim.Hide();

    protected override void OnWake()
    {
        m_Anim.Hide(true);
        base.OnWake();
    }
}
