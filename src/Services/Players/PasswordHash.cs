using System.Security.Cryptography;
using System.Text;

namespace Duneshift.Services.Players;

/// <summary>The hash of a password. It is slow to calculate on purpose, so that passwords can't be guessed quickly.</summary>
internal sealed record PasswordHash(string Salt, string Hash)
{
    private const int Rounds = 100_000;

    public static PasswordHash Of(string password, string salt) => new(salt, Convert.ToHexString(
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), Convert.FromHexString(salt), Rounds, HashAlgorithmName.SHA256, 32)));

    public static PasswordHash Parse(string stored) => stored.Split(':') is [var salt, var hash] ? new PasswordHash(salt, hash) : throw new FormatException(stored);

    public bool Matches(PasswordHash other) =>
        CryptographicOperations.FixedTimeEquals(Convert.FromHexString(Hash), Convert.FromHexString(other.Hash));

    public override string ToString() => $"{Salt}:{Hash}";
}
