/*
 * Shows a description between a top and a bottom text and moves it into a scroll view when the
 * three are too tall together. OnStart fills the texts, forces a layout pass and then has
 * SetScroll measure them.
 */
namespace Kiv.Client.UI;

/// <summary>A text between two others that scrolls when all of them together are too long.</summary>
public sealed class UIDialogCommonScroll : UIDialogCommonBase<UIDialogCommonScroll, UIDialogCommonScroll.Argument>
{
    public sealed class Argument : UIDialogCommon.Argument
    {
        public string CautionStr = "", ScrollTopStr = "", ScrollBottomStr = "";
    }

    const float MaxTextHeight = 650, FontLine = 1.45f;

    Text m_TopText = null!, m_BottomText = null!, m_CautionText = null!;
    SceneObject m_Caution = null!;
    ScrollView m_Scroll = null!;

    protected override void OnStart()
    {
        base.OnStart();
        SetText(m_TopText, Said.ScrollTopStr, Said.Alignment);
        SetText(m_BottomText, Said.ScrollBottomStr, Said.Alignment);
        m_Caution.SetActive(Said.CautionStr != "");
        m_CautionText.Content = Said.CautionStr;
        // SetScroll reads preferred heights, so the layout has to take in the new texts first.
        Game.Current.Layout.RunNow();
        SetScroll();
    }

    /// <summary>Closer lines, hardly more than the font's own, for long lists of conditions.</summary>
    public void SetLineSpacing() => m_Description.LineHeight = 1.02f * FontLine;

    void SetScroll()
    {
        var (text, others) = (HeightOf(m_Description), HeightOf(m_TopText) + HeightOf(m_BottomText));
        if (text + others < MaxTextHeight)
            return;
        m_Scroll.Owner.SetActive(true);
        // The outer texts keep their full height and the scroll view gets the rest: with 100 and
        // 50 around a description of 700, it is 500 high.
        m_Scroll.Owner.GetOrAddComponent<LayoutElement>().PreferredHeight = MaxTextHeight - others;
        m_Description.Owner.SetParent(m_Scroll.Content!.Owner, false);
    }

    /// <summary>
    /// SetText switches empty texts off, and those must not count.
    /// </summary>
    static float HeightOf(Text text) => text.Owner.ActiveSelf ? text.PreferredHeight : 0;
}
