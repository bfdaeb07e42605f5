/*
 * Shows a lineup handed over by the caller: OnStart passes the argument's deck and players to the
 * presenter without a request, and fields left unset count as an empty lineup.
 */
using Kiv.Protocol;

namespace Kiv.Client.Home;

/// <summary>A lineup of the own team, as it was entered somewhere.</summary>
public sealed class UIDialogTeamOrder : UIDialog<UIDialogTeamOrder, UIDialogTeamOrder.Argument>
{
    public sealed class Argument : UIArgument
    {
        public TeamDeckResponseEntity TeamDeck = new();
        public List<TeamPlayerResponseEntity> FielderTeamPlayerList = [], PitcherTeamPlayerList = [];
    }

    TeamDeckPresenter m_Deck = null!;

    protected override void OnStart() => m_Deck.SetData(Said.TeamDeck, Said.FielderTeamPlayerList, Said.PitcherTeamPlayerList, true);
}
