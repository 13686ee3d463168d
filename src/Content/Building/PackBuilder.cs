using System.Diagnostics;
using Duneshift.Content.Catalogues;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>Builds the packs that are out of date, several at a time, into a folder.</summary>
internal sealed class PackBuilder(string output)
{
    /// <summary>The ending of the file beside each pack that holds the fingerprint of its build.</summary>
    private const string StampEnding = ".stamp";

    /// <summary>Packs that players download when they need them, stored apart from those that come with the program.</summary>
    private readonly HashSet<string> m_OnDemand = [.. Table.Read("Catalogues/on-demand.json").AsArray().Select(name => (string)name!)];

    /// <summary>Says which version of the content is in the folder, if all of it is of one.</summary>
    private readonly string m_Whole = Path.Combine(output, "everything" + StampEnding);

    private readonly PackCache m_Cache = new();

    /// <summary>Brings the whole folder up to date; false if a pack failed.</summary>
    public bool BuildAll(IReadOnlyList<PackRecipe> recipes)
    {
        var everything = Fingerprint.OfEverything(recipes);
        if (File.Exists(m_Whole) && File.ReadAllText(m_Whole) == everything && recipes.All(recipe => File.Exists(PackPath(recipe)))) return true;
        RemoveAllBut(recipes);
        if (!Build(recipes)) return false;
        File.WriteAllText(m_Whole, everything);
        return true;
    }

    /// <summary>Builds those of the packs that are out of date; false if one failed.</summary>
    public bool Build(IReadOnlyList<PackRecipe> recipes)
    {
        var due = recipes.AsParallel().Select(recipe => (Recipe: recipe, Fingerprint: Fingerprint.Of(recipe)))
            .Where(pack => !IsCurrent(pack.Recipe, pack.Fingerprint)).ToList();
        if (due.Count == 0) return true;
        Directory.CreateDirectory(output);
        // If this ends half-way, who returns to the version before must get its packs back.
        File.Delete(m_Whole);

        Console.WriteLine($"Building the game's content, {due.Count} packs:");
        var done = 0;
        var failed = 0;
        Parallel.ForEach(due, (pack, loop) =>
        {
            var started = Stopwatch.GetTimestamp();
            try
            {
                BuildOne(pack.Recipe, pack.Fingerprint);
                var seconds = Stopwatch.GetElapsedTime(started).TotalSeconds;
                Console.WriteLine($"[{Interlocked.Increment(ref done)}/{due.Count}] {pack.Recipe.Name} {seconds:0.0} s");
            }
            catch (IOException fault)
            {
                // Most likely the disk is full. Then the others would fail too, each after seconds of work.
                loop.Stop();
                Interlocked.Increment(ref failed);
                Console.Error.WriteLine($"{pack.Recipe.Name} failed: {fault.Message}");
            }
            catch (Exception fault)
            {
                Interlocked.Increment(ref failed);
                Console.Error.WriteLine($"{pack.Recipe.Name} failed: {fault}");
            }
        });
        m_Cache.Clean();
        return failed == 0;
    }

    /// <summary>
    /// Removes packs that were built here and are no longer made, or now have another place. Other files in the folder are kept.
    /// </summary>
    private void RemoveAllBut(IReadOnlyList<PackRecipe> recipes)
    {
        if (!Directory.Exists(output)) return;
        var wanted = recipes.Select(StampPath).ToHashSet();
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
        foreach (var stamp in Directory.GetFiles(output, "*" + StampEnding, everywhere))
        {
            var pack = Path.ChangeExtension(stamp, PackLibrary.Ending);
            if (wanted.Contains(stamp) || !File.Exists(pack)) continue;
            File.Delete(pack);
            File.Delete(stamp);
        }
    }

    /// <summary>A full path, which gets the system's own separators for the slashes in the pack's name.</summary>
    private string PackPath(PackRecipe recipe) => Path.GetFullPath(Path.Combine(
        output, m_OnDemand.Contains(recipe.Name) ? PackLibrary.OnDemand : "", recipe.Name + PackLibrary.Ending));

    private string StampPath(PackRecipe recipe) => Path.ChangeExtension(PackPath(recipe), StampEnding);

    private bool IsCurrent(PackRecipe recipe, string fingerprint) =>
        File.Exists(PackPath(recipe)) && File.Exists(StampPath(recipe)) && File.ReadAllText(StampPath(recipe)) == fingerprint;

    private void BuildOne(PackRecipe recipe, string fingerprint)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PackPath(recipe))!);
        var built = m_Cache.Find(fingerprint, recipe);
        File.Delete(StampPath(recipe));
        // A running game may be reading the present one. It keeps that until it has closed it.
        var unfinished = PackPath(recipe) + ".part";
        File.Copy(built, unfinished, overwrite: true);
        File.Move(unfinished, PackPath(recipe), overwrite: true);
        File.WriteAllText(StampPath(recipe), fingerprint);
    }
}
