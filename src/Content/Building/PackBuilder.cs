using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Duneshift.Content.Catalogues;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>
/// Builds the packs whose sources changed, several at a time. Finished packs are also kept in the user's cache folder by
/// their fingerprint, so that another checkout or an older branch finds them there.
/// </summary>
internal sealed class PackBuilder(string output)
{
    /// <summary>Every pack depends on how packs and models are written.</summary>
    private static readonly string[] m_Common = ["Building", "../Engine/Packs", "../Engine/Drawing/Mesh.cs"];

    private static readonly TimeSpan m_CacheLife = TimeSpan.FromDays(14);

    /// <summary>Packs that players fetch when they need them; they lie apart from those that come with the program.</summary>
    private readonly HashSet<string> m_OnDemand = [.. Table.Read("on-demand.json").AsArray().Select(name => (string)name!)];

    private readonly string m_Cache = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
        "duneshift", "built-packs");

    /// <summary>Builds what is out of date; false if a pack failed.</summary>
    public bool Build(IReadOnlyList<PackRecipe> recipes)
    {
        Directory.CreateDirectory(m_Cache);
        var due = recipes.Where(recipe => !IsCurrent(recipe)).ToList();
        var done = 0;
        var failed = 0;
        Parallel.ForEach(due, recipe =>
        {
            var started = Stopwatch.GetTimestamp();
            try
            {
                BuildOne(recipe);
                Console.WriteLine(
                    $"[{Interlocked.Increment(ref done)}/{due.Count}] {recipe.Name} {Stopwatch.GetElapsedTime(started).TotalSeconds:0.0} s");
            }
            catch (Exception fault)
            {
                Interlocked.Increment(ref failed);
                Console.Error.WriteLine($"{recipe.Name} failed: {fault}");
            }
        });
        if (due.Count > 0) CleanCache();
        return failed == 0;
    }

    private string PackPath(PackRecipe recipe) => PackPath(recipe, m_OnDemand.Contains(recipe.Name));

    private string PackPath(PackRecipe recipe, bool onDemand) =>
        Path.Combine(output, onDemand ? PackLibrary.OnDemand : "", recipe.Name + PackLibrary.Ending);

    private string StampPath(PackRecipe recipe) => Path.Combine(output, recipe.Name + ".stamp");

    private bool IsCurrent(PackRecipe recipe) =>
        File.Exists(PackPath(recipe)) && File.Exists(StampPath(recipe))
        && File.ReadAllText(StampPath(recipe)) == Fingerprint(recipe);

    private void BuildOne(PackRecipe recipe)
    {
        var fingerprint = Fingerprint(recipe);
        var cached = Path.Combine(m_Cache, fingerprint + ".pack");
        if (!File.Exists(cached))
        {
            var writer = new PackWriter();
            recipe.Build(writer);
            writer.Save(cached);
        }

        // It may have stood in the other place before.
        var formerPlace = PackPath(recipe, !m_OnDemand.Contains(recipe.Name));
        if (File.Exists(formerPlace)) File.Delete(formerPlace);
        Directory.CreateDirectory(Path.GetDirectoryName(PackPath(recipe))!);
        Directory.CreateDirectory(Path.GetDirectoryName(StampPath(recipe))!);
        File.Copy(cached, PackPath(recipe), overwrite: true);
        File.WriteAllText(StampPath(recipe), fingerprint);
    }

    private string Fingerprint(PackRecipe recipe)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(recipe.Name));
        foreach (var source in recipe.Sources.Concat(m_Common))
        {
            var path = SourceFolder.Path(source);
            var files = File.Exists(path) ? [path] : Directory.GetFiles(path, "*", SearchOption.AllDirectories);
            Array.Sort(files, StringComparer.Ordinal);
            foreach (var file in files)
            {
                hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(SourceFolder.Root, file)));
                hash.AppendData(File.ReadAllBytes(file));
            }
        }

        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    private void CleanCache()
    {
        foreach (var file in new DirectoryInfo(m_Cache).GetFiles())
            if (DateTime.UtcNow - file.LastWriteTimeUtc > m_CacheLife) file.Delete();
    }
}
