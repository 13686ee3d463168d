using System.Runtime.CompilerServices;

namespace Duneshift.Content.Building;

/// <summary>The folder with the content's sources: tables, shaders and everything else that packs are made from.</summary>
internal static class SourceFolder
{
    private static readonly string m_Root = Find();

    /// <param name="source">
    /// A file such as "Catalogues/maps.json" or a folder such as "Texts/". The code must name it in this form: that is how
    /// the packs made from it are known when it changes.
    /// </param>
    public static string Path(string source) => source.Contains('/')
        ? System.IO.Path.Combine(m_Root, source)
        : throw new ArgumentException($"Name {source} with its folder.", nameof(source));

    /// <summary>All sources except the code.</summary>
    public static IEnumerable<string> Files => Directory.GetFiles(m_Root, "*", SearchOption.AllDirectories).Where(IsNoCode);

    /// <summary>The files that a text in the code refers to; none if it isn't the path of a source.</summary>
    public static IEnumerable<string> FilesOf(string text)
    {
        if (text.IndexOf('/') < 1 || text.AsSpan().ContainsAny(System.IO.Path.GetInvalidPathChars())) return [];
        var path = Path(text);
        if (File.Exists(path)) return [path];
        return Directory.Exists(path) ? Directory.GetFiles(path).Where(IsNoCode) : [];
    }

    private static bool IsNoCode(string file) => !file.EndsWith(".cs", StringComparison.Ordinal);

    private static string Find([CallerFilePath] string thisFile = "") =>
        System.IO.Path.GetFullPath(System.IO.Path.Combine(System.IO.Path.GetDirectoryName(thisFile)!, ".."));
}
