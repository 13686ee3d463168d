using Duneshift.Services.Functions;
using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Till;

/// <summary>Every payment, and whether its goods were handed over.</summary>
internal static class PaymentBook
{
    /// <param name="ready">From when on there is a receipt for it.</param>
    public static void Write(Call call, Payment payment, long ready) => call.Data.Run(
        "INSERT INTO payments (account, id, product, offer, time, ready) VALUES ($1, $2, $3, $4, $5, $6)",
        payment.Account, payment.Transaction, payment.Product, payment.Offer, call.Now, ready);

    /// <summary>The player's payment with this id, and how many seconds it still takes.</summary>
    public static (Payment Payment, long Seconds)? Find(Call call, string transaction) => call.Data.Rows(
        "SELECT id, product, offer, ready FROM payments WHERE account = $1 AND id = $2",
        row => (Read(call, row), Math.Max(0, row.GetInt64(3) - call.Now)), call.Player.Id, transaction) is [var found] ? found : null;

    /// <summary>Notes that the goods are handed over; false when they were before.</summary>
    public static bool Settle(Call call, Payment payment) => call.Data.Run(
        "UPDATE payments SET settled = 1 WHERE account = $1 AND id = $2 AND settled = 0", payment.Account, payment.Transaction) == 1;

    /// <summary>What the player has paid for and not got yet, the oldest first.</summary>
    public static List<Payment> Open(Call call) => call.Data.Rows(
        "SELECT id, product, offer FROM payments WHERE account = $1 AND settled = 0 AND ready <= $2 ORDER BY time",
        row => Read(call, row), call.Player.Id, call.Now);

    /// <summary>The payments whose product was handed over.</summary>
    public static List<Payment> Settled(Call call, string product) => call.Data.Rows(
        "SELECT id, product, offer FROM payments WHERE account = $1 AND product = $2 AND settled = 1",
        row => Read(call, row), call.Player.Id, product);

    private static Payment Read(Call call, SqliteDataReader row) =>
        new(call.Player.Id, row.GetString(0), row.GetString(1), row.IsDBNull(2) ? null : row.GetString(2));
}
