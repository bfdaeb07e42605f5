using System.Collections;

namespace Kiv.Client.Club;

/// <summary>What to say in the club's chat. Its field grows with the text, up to fifteen lines.</summary>
public sealed class UIDialogClanChatInput : UIDialogInputCommonBase<UIDialogClanChatInput>
{
    const float FieldPadding = 26, LargestHeight = 512;

    protected override IEnumerator CoInit()
    {
        yield return base.CoInit();
        m_Input.Changes.Prepend("").Subscribe(_ => FitField()).AddTo(this);
    }

    void FitField()
    {
        var element = m_Input.GetComponent<LayoutElement>()!;
        element.PreferredHeight = Math.Clamp(m_Input.TextView!.PreferredHeight + FieldPadding, element.MinHeight, LargestHeight);
    }
}
