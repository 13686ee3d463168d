/*
 * Gathers keys from two places: the string literals in the assembly that holds Localization, read
 * from its metadata, and the quoted strings in the JSON catalogues. A key may come up more than
 * once; MissingTexts drops the duplicates.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Duneshift.Game.Core;

namespace Duneshift.Catalogue;

/// <summary>The keys of texts that the program and the designers' tables name.</summary>
internal static partial class UsedKeys
{
    public static IEnumerable<string> Find() => InProgram().Concat(InTables());

    private static IEnumerable<string> InProgram()
    {
        using var program = new PEReader(File.OpenRead(typeof(Localization).Assembly.Location));
        var reader = program.GetMetadataReader();
        var keys = new List<string>();
        // The default handle stands before the first literal, and a nil handle after the last one
        // ends the loop.
        for (var literal = default(UserStringHandle); ;)
        {
            literal = reader.GetNextHandle(literal);
            if (literal.IsNil) return keys;
            // What ends in an underscore is the beginning of a key that the program completes.
            if (reader.GetUserString(literal) is var text && WholeKey().IsMatch(text) && !text.EndsWith('_')) keys.Add(text);
        }
    }

    private static IEnumerable<string> InTables() =>
        Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "catalogues"), "*.json")
            .SelectMany(file => KeyInTable().Matches(File.ReadAllText(file)).Select(match => match.Groups[1].Value));

    [GeneratedRegex("^ID_[A-Za-z0-9_]+$")]
    private static partial Regex WholeKey();

    /// <summary>
    /// The quotes must enclose the key alone: "ID_CAR" is found, but "see ID_CAR" is not.
    /// </summary>
    [GeneratedRegex("\"(ID_[A-Za-z0-9_]+)\"")]
    private static partial Regex KeyInTable();
}
