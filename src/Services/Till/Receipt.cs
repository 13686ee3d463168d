using System.Security.Cryptography;
using System.Text;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Till;

/// <summary>The proof of a payment. Only the services can create one, since only they have the key.</summary>
/// <param name="Json">What was paid for, as a <see cref="Payment"/>.</param>
internal sealed record Receipt(string Json, string Signature)
{
    private const string Store = "PracticeShop";
    private const string KeyName = "till";
    private const int KeyLength = 32;

    /// <summary>A receipt as devices keep it.</summary>
    public static string For(Database data, Payment payment)
    {
        var json = ServiceJson.Write(payment);
        var payload = new { json, signature = Convert.ToBase64String(Sign(data, json)) };
        return ServiceJson.Write(new { Store, TransactionID = payment.Transaction, Payload = ServiceJson.Write(payload) });
    }

    /// <summary>The payment, or a refusal when somebody else wrote the receipt.</summary>
    public Payment Check(Database data)
    {
        var signature = new byte[HMACSHA256.HashSizeInBytes];
        var isWhole = Convert.TryFromBase64String(Signature, signature, out var length) && length == signature.Length;
        if (!isWhole || !CryptographicOperations.FixedTimeEquals(signature, Sign(data, Json)))
            throw Refusal.BadRequest(RefusalReason.InvalidReceipt, "The till didn't write this receipt");
        return ServiceJson.Read<Payment>(Json);
    }

    private static byte[] Sign(Database data, string json) => HMACSHA256.HashData(Key(data), Encoding.UTF8.GetBytes(json));

    private static byte[] Key(Database data)
    {
        if (data.Value<string>("SELECT value FROM keys WHERE name = $1", KeyName) is { } known) return Convert.FromBase64String(known);
        var key = RandomNumberGenerator.GetBytes(KeyLength);
        data.Run("INSERT INTO keys (name, value) VALUES ($1, $2)", KeyName, Convert.ToBase64String(key));
        return key;
    }
}
