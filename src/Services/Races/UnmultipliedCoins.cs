using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>
/// What a player's last races have paid, the newest first, without those that a video has multiplied. Each is multiplied once. After
/// an evening without a connection, the game may report the video only when it has sent all further races.
/// </summary>
internal sealed record UnmultipliedCoins(List<long> Races)
{
    private const string Document = "UnmultipliedCoins";

    private const int Most = 200;

    /// <summary>The multiplier goes up to five, and the race itself has already paid once.</summary>
    private const int MostMultiples = 4;

    public static void Add(Player player, long coins)
    {
        if (coins > 0) Write(player, [coins, .. Of(player).Take(Most - 1)]);
    }

    /// <summary>Uses up the race of which the amount is a multiple; false if there is none.</summary>
    public static bool Take(Player player, int amount)
    {
        var races = Of(player);
        var race = races.FindIndex(coins => amount > 0 && amount % coins == 0 && amount / coins <= MostMultiples);
        if (race < 0) return false;
        races.RemoveAt(race);
        Write(player, races);
        return true;
    }

    private static List<long> Of(Player player) => player.Documents.Read<UnmultipliedCoins>(Document)?.Races ?? [];

    private static void Write(Player player, List<long> races) => player.Documents.Write(Document, new UnmultipliedCoins(races));
}
