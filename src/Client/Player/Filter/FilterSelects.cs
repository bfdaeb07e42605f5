/*
 * Buttons of the filter dialog, each pairing a toggle with the code or id it stands for. A click
 * flips the toggle and then calls PostOnClick, where UIDialogPlayerFilter hooks in to keep its
 * edited lists in step. Catalogue buttons get their id and name through DataSet, which has to
 * happen before the dialog binds them.
 */
using Kiv.Protocol;

namespace Kiv.Client.Player;

/// <summary>One wish that can be switched on and off.</summary>
public abstract class FilterSelectBase : Component
{
    public CompositeToggle toggle = null!;
    public Text? nameText;

    public Action? PostOnClick { get; set; }

    public void OnClick()
    {
        toggle.booleanValue = !toggle.booleanValue;
        // Called after the flip, since the handlers read the toggle's new state to add or remove
        // their code.
        PostOnClick?.Invoke();
    }
}

/// <summary>A position, a pitcher's role, or both.</summary>
public sealed class PositionFilterSelect : FilterSelectBase
{
    public ePositionCode positioonCode = ePositionCode.INVALID;
    public eMemberTypeCode pitchMatchCode = eMemberTypeCode.INVALID;
}

public sealed class BattingOrderFilterSelect : FilterSelectBase
{
    public eBattingOrderCode battingOrderCode = eBattingOrderCode.INVALID;
}

public sealed class HandedFilterSelect : FilterSelectBase
{
    public eHandedTypeCode handedTypeCode = eHandedTypeCode.INVALID;
}

public sealed class ModelTeamCodeFilterSelect : FilterSelectBase
{
    public eModelTeamCode modelTeamCode = eModelTeamCode.INVALID;
}

public sealed class AlbumRegisteredFilterSelect : FilterSelectBase
{
    public eAlbumRegisteredCode albumRegisteredCode = eAlbumRegisteredCode.INVALID;
}

/// <summary>A combination or a variation of the catalogue.</summary>
public sealed class CatalogueFilterSelect : FilterSelectBase
{
    /// <summary>
    /// Stays -1 until DataSet is called, and the dialog's Bind skips a button with that value.
    /// </summary>
    public int Id { get; private set; } = -1;

    public void DataSet(int id, string name)
    {
        Id = id;
        nameText?.Content = name;
    }
}
