using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Duneshift.Content.Catalogues;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>Builds the packs whose sources changed, several at a time, into a folder.</summary>
internal sealed class PackBuilder(string output)
{
    /// <summary>Every pack depends on how packs and models are written.</summary>
    private static readonly string[] m_Common =
    [
        "../Engine/Packs/ComponentJson.cs", "../Engine/Packs/ModelWriter.cs", "../Engine/Packs/PackJson.cs",
        "../Engine/Packs/PackWriter.cs", "../Engine/Packs/PictureFile.cs", "../Engine/Packs/VertexCollector.cs",
        "../Engine/Drawing/Mesh.cs",
    ];

    /// <summary>Packs that players fetch when they need them; they lie apart from those that come with the program.</summary>
    private readonly HashSet<string> m_OnDemand = [.. Table.Read("on-demand.json").AsArray().Select(name => (string)name!)];

    private readonly PackCache m_Cache = new();

    /// <summary>Builds what is out of date; false if a pack failed.</summary>
    public bool Build(IReadOnlyList<PackRecipe> recipes)
    {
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
        if (due.Count > 0) m_Cache.Clean();
        return failed == 0;
    }

    /// <summary>Removes packs that no recipe makes any more, or makes in another place.</summary>
    public void RemoveAllBut(IReadOnlyList<PackRecipe> recipes)
    {
        if (!Directory.Exists(output)) return;
        var wanted = recipes.SelectMany(recipe => (string[])[PackPath(recipe), StampPath(recipe)]).ToHashSet();
        foreach (var file in Directory.GetFiles(output, "*", SearchOption.AllDirectories))
            if (!wanted.Contains(file)) File.Delete(file);
    }

    private string PackPath(PackRecipe recipe) => Path.Combine(
        output, m_OnDemand.Contains(recipe.Name) ? PackLibrary.OnDemand : "", recipe.Name + PackLibrary.Ending);

    private string StampPath(PackRecipe recipe) => Path.ChangeExtension(PackPath(recipe), ".stamp");

    private bool IsCurrent(PackRecipe recipe) =>
        File.Exists(PackPath(recipe)) && File.Exists(StampPath(recipe))
        && File.ReadAllText(StampPath(recipe)) == Fingerprint(recipe);

    private void BuildOne(PackRecipe recipe)
    {
        var fingerprint = Fingerprint(recipe);
        Directory.CreateDirectory(Path.GetDirectoryName(PackPath(recipe))!);
        File.Copy(m_Cache.Find(fingerprint, recipe), PackPath(recipe), overwrite: true);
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
}
