using System.Security.Cryptography;
using System.Text;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Building;

/// <summary>A hash of everything that determines a pack's content: if it differs, the pack must be built again.</summary>
internal sealed class Fingerprint
{
    private readonly IncrementalHash m_Hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);

    public static string Of(PackRecipe recipe)
    {
        var print = new Fingerprint();
        var trace = new CodeTrace(recipe.Build);
        print.Add(recipe.Name);
        foreach (var code in trace.Code) print.Add(code);
        print.AddFiles(trace.Texts.SelectMany(SourceFolder.FilesOf));
        return print.Finish();
    }

    /// <summary>A hash of all code and sources: while it stays the same, no pack has to be checked.</summary>
    public static string OfEverything(IEnumerable<PackRecipe> recipes)
    {
        var print = new Fingerprint();
        print.Add($"{typeof(Fingerprint).Module.ModuleVersionId} {typeof(PackWriter).Module.ModuleVersionId}");
        foreach (var recipe in recipes) print.Add(recipe.Name);
        print.AddFiles(SourceFolder.Files);
        return print.Finish();
    }

    private void Add(string text) => m_Hash.AppendData(Encoding.UTF8.GetBytes(text));

    private void AddFiles(IEnumerable<string> files)
    {
        foreach (var file in files.Distinct().Order(StringComparer.Ordinal))
        {
            Add(Path.GetFileName(file));
            m_Hash.AppendData(File.ReadAllBytes(file));
        }
    }

    private string Finish() => Convert.ToHexStringLower(m_Hash.GetHashAndReset());
}
