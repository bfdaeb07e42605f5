/*
 * Keeps the four amounts as the server reports them and derives both totals from them by
 * subscription, so OverWrite sets only the parts.
 */
using Kiv.Protocol;

namespace Kiv.Client.Data;

/// <summary>Crystals and gold, bought and given, and their totals.</summary>
public sealed class TeamAccountDataEntity : IReactiveResponsePacket<TeamAccountResponseEntity>
{
    public ReactiveProperty<int> CrystalPayAmount { get; } = new();
    public ReactiveProperty<int> CrystalFreeAmount { get; } = new();
    public ReactiveProperty<int> GoldPayAmount { get; } = new();
    public ReactiveProperty<int> GoldFreeAmount { get; } = new();
    /// <summary>
    /// Derived: a number written here directly lasts only until one of its two parts changes.
    /// </summary>
    public ReactiveProperty<int> CrystalAmount { get; } = new();
    public ReactiveProperty<int> GoldAmount { get; } = new();

    public TeamAccountDataEntity()
    {
        CrystalPayAmount.CombineLatest(CrystalFreeAmount, (pay, free) => pay + free).Subscribe(total => CrystalAmount.Value = total);
        GoldPayAmount.CombineLatest(GoldFreeAmount, (pay, free) => pay + free).Subscribe(total => GoldAmount.Value = total);
    }

    /// <summary>
    /// Each assignment updates its total at once, so watchers can see a passing value: going from
    /// 10 paid and 5 free to 20 and 0, the total runs 15, 25, 20.
    /// </summary>
    public void OverWrite(TeamAccountResponseEntity value)
    {
        CrystalPayAmount.Value = value.CrystalPayAmount;
        CrystalFreeAmount.Value = value.CrystalFreeAmount;
        GoldPayAmount.Value = value.GoldPayAmount;
        GoldFreeAmount.Value = value.GoldFreeAmount;
    }
}
