using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Duneshift.Game.Tests;

/// <summary>
/// The allowed dependencies between the game's folders. The core depends on none, and all may depend on the core. Add a new pair
/// here only if the type that causes it can't be moved.
/// </summary>
public sealed partial class FolderTests
{
    private const string Known = """
        Backend       Catalogues Customization Online Progression Store Telemetry
        Catalogues    Backend Maps Vehicles
        Customization Backend Catalogues Garage Store Telemetry Vehicles
        Developers    Backend Catalogues Garage Menus Online Race Social Store Vehicles
        Garage        Backend Catalogues Customization Menus Online Progression Race Social StartUp Store Telemetry Vehicles
        Menus         Backend Catalogues Customization Garage Online Progression Race Social StartUp Store Telemetry
        Online        Backend Catalogues Customization Garage Menus Race Store Telemetry Vehicles
        Progression   Backend Catalogues Garage Maps Online Race Store Telemetry
        Race          Backend Catalogues Customization Maps Menus Online Progression Social StartUp Store Telemetry Vehicles
        Social        Backend Catalogues Garage Menus Online Progression Telemetry
        StartUp       Backend Catalogues Progression Race Store Telemetry Vehicles
        Store         Backend Catalogues Customization Garage Menus Online Progression Telemetry
        Telemetry     Backend Online Race Social Store
        Vehicles      Backend Catalogues Customization Maps
        """;

    [Fact]
    public void Folders_know_only_whom_they_may()
    {
        var found = new SortedSet<string>(StringComparer.Ordinal);
        var sources = Sources();
        foreach (var path in Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories))
        {
            var own = Path.GetRelativePath(sources, path).Split(Path.DirectorySeparatorChar)[0];
            foreach (Match match in KnownFolder().Matches(File.ReadAllText(path)))
                if (match.Groups[1].Value is var other && other != own && other != "Core") found.Add($"{own} -> {other}");
        }

        var allowed = Known.Split('\n').Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .SelectMany(row => row.Skip(1).Select(other => $"{row[0]} -> {other}")).ToHashSet();
        Assert.Empty(found.Except(allowed));
        // Remove pairs that are no longer needed, so that they can't return unnoticed.
        Assert.Empty(allowed.Except(found));
    }

    private static string Sources([CallerFilePath] string path = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(path)!, "../../src/Game"));

    [GeneratedRegex(@"\bDuneshift\.Game\.(\w+)")]
    private static partial Regex KnownFolder();
}
