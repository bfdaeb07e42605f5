/*
 * Keeps a team's bought but unopened packs as a document, with one pile for each kind of pack. Put
 * adds to a pile or starts it, TryTake removes one pack, and ToAnswer lists what is left together
 * with the odds.
 */
using Kiv.LocalServer.Serving;
using Kiv.LocalServer.Storage;
using Kiv.LocalServer.World;
using Kiv.Protocol;

namespace Kiv.LocalServer.Features.Shop;

/// <summary>Packs that wait to be opened.</summary>
public sealed class PackBox : TeamDocument, IDocument
{
    public sealed class Pile
    {
        public int PackId { get; set; }
        public int Amount { get; set; }
        public bool IsNew { get; set; }
    }

    public static string Kind => "packs";
    public List<Pile> Piles { get; set; } = [];

    public static PackBox Of(Session session, int teamId) => session.Documents.OfTeam<PackBox>(teamId);

    public void Put(int packId, int amount)
    {
        // More packs of a kind join the existing pile and mark it as new again.
        if (Piles.Find(p => p.PackId == packId) is not { } pile)
            Piles.Add(pile = new Pile { PackId = packId });
        pile.Amount += amount;
        pile.IsNew = true;
    }

    public bool TryTake(int packId)
    {
        // The pattern fails both for a missing pile and for an empty one.
        if (Piles.Find(p => p.PackId == packId) is not { Amount: > 0 } pile)
            return false;
        pile.IsNew = false;
        // Empty piles are removed, so a pile that exists can be opened.
        if (--pile.Amount == 0)
            Piles.Remove(pile);
        return true;
    }

    public List<PackBoxResponseEntity> ToAnswer(GameWorld world) => [.. Piles.Select(pile =>
    {
        var pack = Packs.Find(pile.PackId);
        return new PackBoxResponseEntity
        {
            packId = pack.Id, packName = pack.Name, amount = pile.Amount, description = pack.Description,
            packingNumber = pack.Cards, newFlag = pile.IsNew, agentStepPlayerList = [CardRates.Of(world, pack.Rates, pack.Cards)],
        };
    })];
}
