using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The chosen deck becomes a copy of the one in use.</summary>
public sealed class UIDialogDeckCopy : DeckTargetDialog<UIDialogDeckCopy>
{
    public void OnClickCopyButtonCallback()
    {
        OnCloseCallback();
        FormationCopyRequestPacket.Request(Source, selectDeckCode);
    }
}
