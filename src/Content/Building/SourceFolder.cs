using System.Runtime.CompilerServices;

namespace Duneshift.Content.Building;

/// <summary>Where the content's sources lie: tables, shaders and whatever else a pack is made from.</summary>
internal static class SourceFolder
{
    public static string Root { get; } = Find();

    public static string Path(string source) => System.IO.Path.GetFullPath(System.IO.Path.Combine(Root, source));

    private static string Find([CallerFilePath] string thisFile = "") =>
        System.IO.Path.GetFullPath(System.IO.Path.Combine(System.IO.Path.GetDirectoryName(thisFile)!, ".."));
}
