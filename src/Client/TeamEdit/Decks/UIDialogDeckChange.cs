/*
 * Closes itself on confirmation and asks the server to swap the source deck with the chosen one.
 */
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>The two decks change places.</summary>
public sealed class UIDialogDeckChange : DeckTargetDialog<UIDialogDeckChange>
{
    public void OnClickReplaceButtonCallback()
    {
        OnCloseCallback();
        FormationReplacementRequestPacket.Request(Source, selectDeckCode);
    }
}
