using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Lets one of the two other decks be chosen for what shall happen with the deck in use.</summary>
public abstract class DeckTargetDialog : UIDialog
{
    public enum eSelectIndex { LEFT, RIGHT }

    /// <summary>The other two, left and right, for each deck.</summary>
    static readonly Dictionary<eDeckCode, (eDeckCode Left, eDeckCode Right)> Targets = new()
    {
        [eDeckCode.REGULAR] = (eDeckCode.CONVENTION, eDeckCode.RESERVE2),
        [eDeckCode.CONVENTION] = (eDeckCode.REGULAR, eDeckCode.RESERVE2),
        [eDeckCode.RESERVE2] = (eDeckCode.REGULAR, eDeckCode.CONVENTION),
    };

    public CompositeToggle deckImageToggle = null!;
    public SceneObject? leftTargetDeckSelectObj, rightTargetDeckSelectObj, leftIconMask, rightIconMask;

    public Text m_LeftName = null!, m_RightName = null!;

    protected eDeckCode selectDeckCode { get; private set; }

    protected abstract eDeckCode Source { get; }

    protected override void OnStart()
    {
        deckImageToggle.indexValue = (int)Source;
        if (Targets.TryGetValue(Source, out var targets))
            (m_LeftName.Content, m_RightName.Content) = (NameOf(targets.Left), NameOf(targets.Right));
        OnClickTargetLeftButton();
    }

    static string NameOf(eDeckCode deck) => deck switch
    {
        eDeckCode.REGULAR => KivTextConstants.DeckName0,
        eDeckCode.CONVENTION => KivTextConstants.DeckName1,
        _ => "予備チーム",
    };

    public void OnClickTargetLeftButton() => Select(eSelectIndex.LEFT);

    public void OnClickTargetRightButton() => Select(eSelectIndex.RIGHT);

    public void SetSelectDeckCode(eDeckCode source, eSelectIndex side)
    {
        if (Targets.TryGetValue(source, out var targets))
            selectDeckCode = side == eSelectIndex.LEFT ? targets.Left : targets.Right;
    }

    void Select(eSelectIndex side)
    {
        var isLeft = side == eSelectIndex.LEFT;
        leftTargetDeckSelectObj?.SetActive(isLeft);
        rightTargetDeckSelectObj?.SetActive(!isLeft);
        leftIconMask?.SetActive(!isLeft);
        rightIconMask?.SetActive(isLeft);
        SetSelectDeckCode(Source, side);
    }
}

/// <summary>The two decks change places.</summary>
public sealed class UIDialogDeckChange : DeckTargetDialog
{
    public sealed class Argument : UIArgument
    {
        public eDeckCode deckCode;
    }

    protected override eDeckCode Source => (argument as Argument)?.deckCode ?? eDeckCode.REGULAR;

    public void OnClickReplaceButtonCallback()
    {
        OnCloseCallback();
        new FormationReplacementRequestPacket(Source, selectDeckCode).Request();
    }
}

/// <summary>The chosen deck becomes a copy of the one in use.</summary>
public sealed class UIDialogDeckCopy : DeckTargetDialog
{
    public sealed class Argument : UIArgument
    {
        public eDeckCode deckCode;
    }

    protected override eDeckCode Source => (argument as Argument)?.deckCode ?? eDeckCode.REGULAR;

    public void OnClickCopyButtonCallback()
    {
        OnCloseCallback();
        new FormationCopyRequestPacket(Source, selectDeckCode).Request();
    }
}
