using Duneshift.Services.Storage;

namespace Duneshift.Services.Till;

/// <summary>Every payment, and whether its goods were handed over.</summary>
internal static class PaymentBook
{
    public static void Write(Database data, Payment payment, long now) => data.Run(
        "INSERT INTO payments (account, id, product, time) VALUES ($1, $2, $3, $4)",
        payment.Account, payment.Transaction, payment.Product, now);

    /// <summary>Notes that the goods are handed over; false when they were before.</summary>
    public static bool Settle(Database data, Payment payment) => data.Run(
        "UPDATE payments SET settled = 1 WHERE account = $1 AND id = $2 AND settled = 0", payment.Account, payment.Transaction) == 1;

    /// <summary>What the player has paid for and not got yet, the oldest first.</summary>
    public static List<Payment> Open(Database data, string account) => data.Rows(
        "SELECT id, product FROM payments WHERE account = $1 AND settled = 0 ORDER BY time",
        row => new Payment(account, row.GetString(0), row.GetString(1)), account);
}
