/*
 * Turns comma-separated text into lists of numbers. The three parsers treat order and repeats
 * differently, but each is all or nothing: the first piece that TryParseNumber rejects, even an
 * empty one, ends the parse through Unreadable, which logs the whole text and returns null.
 * ReadConfigValues uses ParseMatchmakingSeconds for the waits between attempts to find an
 * opponent.
 */
using System.Globalization;
using Duneshift.Engine;

namespace Duneshift.Game.Core.Configuration;

// Comma-separated lists of numbers.
public sealed partial class Config
{
    /// <summary>The numbers in their order, or null if one of them can't be read.</summary>
    public static List<int>? ParseMatchmakingSeconds(string text)
    {
        // Repeats are kept, because each entry is a wait of its own: "2,2,3" gives three entries.
        var numbers = new List<int>();
        foreach (var piece in text.Split(','))
        {
            if (!TryParseNumber(piece, out var number)) return Unreadable("ParseMatchmakingSeconds SingleNumber Parse", text);
            numbers.Add(number);
        }

        return numbers;
    }

    /// <summary>Each number once, in rising order.</summary>
    public static List<int>? ParseRateusLevels(string text)
    {
        // The set both sorts and drops repeats, so "10,3,3" becomes 3, 10.
        var numbers = new SortedSet<int>();
        foreach (var piece in text.Split(','))
        {
            if (!TryParseNumber(piece, out var number)) return Unreadable("ParseRateusLevels SingleNumber Parse", text);
            numbers.Add(number);
        }

        return [.. numbers];
    }

    /// <summary>Numbers and ranges such as "1,5-8", each number once; a range may also count down.</summary>
    public static List<int>? ParseLevel(string text)
    {
        var numbers = new List<int>();
        foreach (var piece in text.Split(','))
        {
            // The minus sign serves only as the separator of a range. "-3" splits into an empty
            // text and "3", and the empty first end is rejected, so negative numbers can't be
            // written here.
            var ends = piece.Split('-');
            if (ends.Length > 2) return Unreadable("ParseLevel MultiNumber Length", text);
            if (!TryParseNumber(ends[0], out var first))
                return Unreadable($"ParseLevel {(ends.Length == 1 ? "SingleNumber" : "MultiNumber FirstNumber")} Parse", text);
            var last = first;
            if (ends.Length == 2 && !TryParseNumber(ends[1], out last))
                return Unreadable("ParseLevel MultiNumber SecondNumber Parse", text);
            // The end is tested after the number is added, so both ends are included, and a single
            // number, whose step is 0, leaves after one pass. "8-5" steps by -1 and adds 8, 7, 6,
            // 5.
            for (var number = first; ; number += Math.Sign(last - first))
            {
                // Numbers keep the order in which they first appear: "5-7,6,1" gives 5, 6, 7, 1.
                if (!numbers.Contains(number)) numbers.Add(number);
                if (number == last) break;
            }
        }

        return numbers;
    }

    /// <summary>Ignores white space, also within the number.</summary>
    private static bool TryParseNumber(string text, out int number) => int.TryParse(
        string.Concat(text.Where(c => !char.IsWhiteSpace(c))), NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static List<int>? Unreadable(string what, string text)
    {
        Log.Error($"Config {what} Error with data: {text}");
        return null;
    }
}
