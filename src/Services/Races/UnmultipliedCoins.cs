using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>
/// What a player's last races have paid, the newest first, and which of them a video has multiplied. Each is multiplied once. After
/// an evening without a connection, the game may report the video only when it has sent all further races.
/// </summary>
/// <param name="Videos">The amount that the video for each race has brought; 0 without one. Earlier versions removed such races.</param>
internal sealed record UnmultipliedCoins(List<long> Races, List<long>? Videos = null)
{
    private const string Document = "UnmultipliedCoins";

    private const int Most = 200;

    /// <summary>The multiplier goes up to five, and the race itself has already paid once.</summary>
    private const int MostMultiples = 4;

    public static void Add(Player player, long coins)
    {
        if (coins <= 0) return;
        var (races, videos) = Of(player);
        Write(player, [coins, .. races.Take(Most - 1)], [0, .. videos.Take(Most - 1)]);
    }

    /// <summary>Uses up a race of which the amount is a multiple; false if there is none.</summary>
    public static bool Take(Player player, int amount)
    {
        var (races, videos) = Of(player);
        if (amount <= 0 || !Assign(amount, [])) return false;
        Write(player, races, videos);
        return true;

        // The amount may fit several races. If an earlier video took the only one that is left for this, it moves to another.
        bool Assign(long video, HashSet<int> tried)
        {
            for (var race = 0; race < races.Count; race++)
            {
                if (video % races[race] != 0 || video / races[race] > MostMultiples || !tried.Add(race)) continue;
                if (videos[race] > 0 && !Assign(videos[race], tried)) continue;
                videos[race] = video;
                return true;
            }

            return false;
        }
    }

    private static (List<long> Races, List<long> Videos) Of(Player player)
    {
        var saved = player.Documents.Read<UnmultipliedCoins>(Document) ?? new UnmultipliedCoins([]);
        return (saved.Races, saved.Videos ?? [.. saved.Races.Select(_ => 0L)]);
    }

    private static void Write(Player player, List<long> races, List<long> videos) =>
        player.Documents.Write(Document, new UnmultipliedCoins(races, videos));
}
