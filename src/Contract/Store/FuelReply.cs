namespace Duneshift.Contract;

internal sealed record FuelReply : Balances
{
    public int BalanceDI => DI ?? 0;
}
