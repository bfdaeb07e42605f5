/*
 * Base of the dialogs that do something between the deck in use and one of the other two. The
 * Targets table gives the left and right candidate for each source deck; a click switches the
 * highlights and stores the candidate in selectDeckCode, which the derived dialogs read when the
 * player confirms.
 */
using Kiv.Client.Data;
using Kiv.Protocol;

namespace Kiv.Client.TeamEdit;

/// <summary>Lets one of the two other decks be chosen for what shall happen with the deck in use.</summary>
public abstract class DeckTargetDialog<TSelf> : UIDialog<TSelf, DeckTargetDialog<TSelf>.Argument>
    where TSelf : DeckTargetDialog<TSelf>, new()
{
    public sealed class Argument : UIArgument
    {
        public eDeckCode deckCode = eDeckCode.REGULAR;
    }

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

    protected eDeckCode Source => Said.deckCode;

    /// <summary>
    /// The left deck is selected at once, so that confirming without a click already has a target.
    /// </summary>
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

    /// <summary>
    /// Looks the side up in the table: from CONVENTION, RIGHT gives RESERVE2. A source that isn't
    /// in the table leaves the former choice in place.
    /// </summary>
    public void SetSelectDeckCode(eDeckCode source, eSelectIndex side)
    {
        if (Targets.TryGetValue(source, out var targets))
            selectDeckCode = side == eSelectIndex.LEFT ? targets.Left : targets.Right;
    }

    void Select(eSelectIndex side)
    {
        // The chosen side gets its selection mark and the other side its mask, so all four objects
        // switch together.
        var isLeft = side == eSelectIndex.LEFT;
        leftTargetDeckSelectObj?.SetActive(isLeft);
        rightTargetDeckSelectObj?.SetActive(!isLeft);
        leftIconMask?.SetActive(!isLeft);
        rightIconMask?.SetActive(isLeft);
        SetSelectDeckCode(Source, side);
    }
}
