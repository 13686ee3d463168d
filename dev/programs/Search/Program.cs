/*
 * Looks for broken rules in one of two ways. With "faults", it disturbs each request of the named
 * ways, or of all, and returns 1 if anything went wrong, otherwise 0. With a number or nothing, it
 * plays seed after seed without end. Arguments that it can't use give 2.
 */
using System.Globalization;
using Duneshift.Search;

// Search [SEED]: runs random players until the program is ended; new ones each time, or those from a seed on.
if (args is ["faults", .. var names])
{
    var ways = Way.All.Where(way => names.Length == 0 || names.Contains(way.Name)).ToList();
    if (ways.Count < names.Length)
    {
        Console.Error.WriteLine($"There are these ways: {string.Join(", ", Way.All)}.");
        return 2;
    }

    return ways.Sum(FindFaults) > 0 ? 1 : 0;
}

if (!int.TryParse(args.FirstOrDefault("0"), CultureInfo.InvariantCulture, out var seed))
{
    Console.Error.WriteLine("It takes a number, or \"faults\".");
    return 2;
}

// 417 leads to the seeds 417000, 417001 and so on. A printed seed can be passed again to repeat
// its run.
if (seed == 0) seed = Random.Shared.Next(1, 1_000_000) * 1000;
while (true) Play(seed++);

static void Play(int seed)
{
    const int acts = 80;
    // The remainders 0, 1 and 2 give Newcomer, Beginner and Rich.
    var kind = (PlayerKind)(seed % 3);
    var player = new RandomPlayer(seed, kind, acts);
    var wrong = player.Play();
    Console.WriteLine($"{seed} {kind}: {wrong?.Message ?? "all is well"}");
    if (wrong == null) return;
    foreach (var act in player.FindShortest(wrong)) Console.WriteLine($"    {act}");
}

// Each request is tried with both faults, each time in a new game. The indices come from the
// undisturbed run in the constructor of FaultSearch.
static int FindFaults(Way way)
{
    var search = new FaultSearch(way);
    Console.WriteLine($"{way}: {search.Requests.Count} requests");
    var found = 0;
    for (var request = 0; request < search.Requests.Count; request++)
    {
        foreach (var fault in (RequestFault[])[RequestFault.LostAnswer, RequestFault.EndOfGame])
        {
            if (search.Try(fault, request) is not { } wrong) continue;
            Console.WriteLine($"    {fault} at {search.Requests[request]}: {wrong.Message}");
            found++;
        }
    }

    return found;
}
