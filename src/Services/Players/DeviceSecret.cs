namespace Duneshift.Services.Players;

/// <summary>The secret by which a device opens an account. Only its hash is kept.</summary>
internal static class DeviceSecret
{
    private const int Shortest = 16;
    private const int Longest = 100;

    /// <summary>The secret as it is stored; one that is easy to guess is refused.</summary>
    public static string Check(string? secret) => secret?.Length is >= Shortest and <= Longest
        ? Sessions.Hash(secret)
        : throw Refusal.BadRequest(RefusalReason.InvalidCustomId, $"A custom id has {Shortest} to {Longest} characters");
}
