/*
 * Joins the keys of all languages with those that UsedKeys finds, and prints each key that some
 * language lacks, along with those languages. A key that is used but written in no language is
 * therefore reported too.
 */
using Duneshift.Engine.Packs;
using Duneshift.Game.Core;

namespace Duneshift.Catalogue;

/// <summary>Looks for every key in each language that players can choose.</summary>
internal static class MissingTexts
{
    /// <summary>False when a text is missing in some language.</summary>
    public static bool Print()
    {
        var pack = PackLibrary.Load("texts")!;
        // A language without a file gets an empty dictionary and so lacks every key, instead of
        // ending the run.
        var languages = ResourceManager.Instance.GameResources.SupportedLanguages.ToDictionary(
            language => language,
            language => pack.Has($"{language}.txt") ? new ByteReader(pack.Read($"{language}.txt")).ReadDictionary() : []);
        var keys = languages.Values.SelectMany(texts => texts.Keys).Concat(UsedKeys.Find()).Distinct().Order(StringComparer.Ordinal).ToList();
        var missing = 0;
        foreach (var key in keys)
        {
            // An empty text counts as missing.
            var lacking = languages.Where(entry => entry.Value.GetValueOrDefault(key, "") == "").Select(entry => entry.Key).ToList();
            if (lacking.Count == 0) continue;
            missing++;
            Console.WriteLine($"{key} lacks {string.Join(", ", lacking)}");
        }

        Console.WriteLine($"{keys.Count} texts in {languages.Count} languages, {missing} of them incomplete");
        return missing == 0;
    }
}
