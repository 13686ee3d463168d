using Duneshift.Services.Storage;

namespace Duneshift.Services.Players;

/// <summary>A player's money. Every change leaves a line in the ledger, within the same transaction.</summary>
internal sealed class Wallet(Database data, string account, Statistics statistics, long now)
{
    /// <summary>For this long the ledger keeps every single change.</summary>
    public const long SeasonSeconds = 90 * TimeSpan.SecondsPerDay;

    private const long Most = 2_000_000_000;
    private const string ReservedCoins = "ReservedCoins";

    public int Coins => Balance(Currency.Coins);

    public int Diamonds => Balance(Currency.Diamonds);

    /// <summary>Coins that are at stake: the player has them, but can't spend them.</summary>
    public long Reserved { get => statistics[ReservedCoins]; set => statistics[ReservedCoins] = value; }

    /// <summary>In the whole career.</summary>
    public int SpentCoins => statistics.Count(SpentStatistic(Currency.Coins));

    /// <inheritdoc cref="SpentCoins"/>
    public int SpentDiamonds => statistics.Count(SpentStatistic(Currency.Diamonds));

    /// <summary>The name of the number that counts what was spent.</summary>
    public static string SpentStatistic(string currency) => "Spent" + currency;

    public int Balance(string currency) =>
        (int)data.Value<long>("SELECT amount FROM balances WHERE account = $1 AND currency = $2", account, currency);

    public Dictionary<string, int> Balances() =>
        new() { [Currency.Coins] = Coins, [Currency.Diamonds] = Diamonds };

    public void Earn(string currency, long amount, string reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        var balance = Balance(currency);
        Change(currency, balance, Math.Min(amount, Most - balance), reason);
    }

    /// <summary>Refuses the request when the money isn't there.</summary>
    public void Spend(string currency, long amount, string reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        var balance = Balance(currency);
        var free = balance - (currency == Currency.Coins ? Reserved : 0);
        if (free < amount) throw Refusal.BadRequest(RefusalReason.InsufficientFunds, $"{amount} {currency} needed, {free} there");
        Change(currency, balance, -amount, reason);
        statistics.Add(SpentStatistic(currency), amount);
    }

    /// <summary>Takes money that doesn't count as spent. The caller must have checked the balance.</summary>
    public void Lose(string currency, long amount, string reason) => Change(currency, Balance(currency), -amount, reason);

    /// <summary>Keeps one line for everything that is older than a season.</summary>
    public void FoldLedger()
    {
        var season = now - SeasonSeconds;
        var oldest = data.Value<long>("SELECT time FROM ledger WHERE account = $1 ORDER BY currency, id LIMIT 1", account);
        // Once a season is enough.
        if (oldest == 0 || oldest >= season - SeasonSeconds) return;
        data.Run(
            """
            UPDATE ledger SET reason = 'Earlier', change =
                (SELECT sum(change) FROM ledger AS each WHERE each.account = $1 AND each.currency = ledger.currency AND each.time < $2)
            WHERE id IN (SELECT max(id) FROM ledger WHERE account = $1 AND time < $2 GROUP BY currency)
            """,
            account, season);
        data.Run("DELETE FROM ledger WHERE account = $1 AND time < $2 AND id NOT IN (SELECT max(id) FROM ledger WHERE account = $1 AND time < $2 GROUP BY currency)",
            account, season);
    }

    private void Change(string currency, long balance, long change, string reason)
    {
        if (change == 0) return;
        data.Run(
            """
            INSERT INTO balances (account, currency, amount) VALUES ($1, $2, $3)
            ON CONFLICT DO UPDATE SET amount = excluded.amount
            """,
            account, currency, balance + change);
        data.Run(
            "INSERT INTO ledger (account, currency, change, balance, reason, time) VALUES ($1, $2, $3, $4, $5, $6)",
            account, currency, change, balance + change, reason, now);
    }
}
