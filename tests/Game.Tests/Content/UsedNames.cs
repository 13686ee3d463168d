using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Duneshift.Game.Tests.Content;

/// <summary>The names of content that the program and the tables refer to.</summary>
internal static partial class UsedNames
{
    private static readonly List<string> m_All = [.. InProgram(), .. InTables()];

    /// <summary>Keys of texts. Those that end in an underscore are prefixes, to which the program adds the rest.</summary>
    public static IEnumerable<string> Texts => m_All.Where(name => TextKey().IsMatch(name) && !name.EndsWith('_')).Distinct();

    /// <summary>A pack and something in it, such as "rewards/Coin".</summary>
    public static IEnumerable<string> Entries => m_All.Where(name => PackEntry().IsMatch(name)).Distinct();

    private static List<string> InProgram()
    {
        using var program = new PEReader(File.OpenRead(typeof(Localization).Assembly.Location));
        var reader = program.GetMetadataReader();
        var names = new List<string>();
        for (var literal = default(UserStringHandle); ;)
        {
            literal = reader.GetNextHandle(literal);
            if (literal.IsNil) return names;
            names.Add(reader.GetUserString(literal));
        }
    }

    private static IEnumerable<string> InTables() =>
        Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "catalogues"), "*.json")
            .SelectMany(file => Quoted().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value));

    [GeneratedRegex("^ID_[A-Za-z0-9_]+$")]
    private static partial Regex TextKey();

    [GeneratedRegex("^[a-z]+(/[a-z]+)*/[A-Za-z0-9_]+$")]
    private static partial Regex PackEntry();

    [GeneratedRegex("\"([A-Za-z0-9_/]+)\"")]
    private static partial Regex Quoted();
}
