/*
 * Sorts a code point into its bidirectional class by a chain of tests in which the first match
 * wins. Of handles single control characters, and ByCategory then tries lists of marks, the
 * Unicode category, number ranges, neutral signs and finally the block. The later tests are
 * broader and rely on the earlier ones having taken out the exceptions, so their order matters.
 * BidiLevels.Resolve calls it for each decoded rune, not for each char.
 */
using System.Globalization;

namespace Duneshift.Engine.Typography;

/// <summary>
/// Derives a character's bidirectional class from its general category and block. Exact for the scripts of the game's languages;
/// rare historic scripts may count as left-to-right.
/// </summary>
internal static class BidiClasses
{
    private const string Separators = ",./:\u00A0\u060C\u202F\u2044\uFE50\uFE52\uFE55\uFF0C\uFF0E\uFF0F\uFF1A";
    private const string Signs = "+-\u207A\u207B\u208A\u208B\u2212\uFB29\uFE62\uFE63\uFF0B\uFF0D";
    private const string NumberMarks = "#%\u00B0\u00B1\u066A\u0609\u060A\u2030\u2031\u2032\u2033\u2034\u212E\u2213\uFE5F\uFE6A\uFF03\uFF05";

    /// <summary>
    /// These come before the category, by which a tab or the mark 0x200E would count as BN.
    /// </summary>
    public static BidiClass Of(int character) => character switch
    {
        0x0A or 0x0D or 0x1C or 0x1D or 0x1E or 0x85 or 0x2029 => BidiClass.B,
        0x09 or 0x0B or 0x1F => BidiClass.S,
        0x0C => BidiClass.WS,
        0x200E => BidiClass.L,
        0x200F => BidiClass.R,
        0x061C => BidiClass.AL,
        0x202A => BidiClass.LRE,
        0x202B => BidiClass.RLE,
        0x202C => BidiClass.PDF,
        0x202D => BidiClass.LRO,
        0x202E => BidiClass.RLO,
        0x2066 => BidiClass.LRI,
        0x2067 => BidiClass.RLI,
        0x2068 => BidiClass.FSI,
        0x2069 => BidiClass.PDI,
        _ => ByCategory(character),
    };

    private static BidiClass ByCategory(int character)
    {
        // The cast would cut off higher code points: 0x1002C would become 0x2C, a comma.
        if (character <= 0xFFFF)
        {
            var letter = (char)character;
            // The lists go before the category, by which the no-break space 0xA0 would be WS and a
            // comma neutral.
            if (Separators.Contains(letter)) return BidiClass.CS;
            if (Signs.Contains(letter)) return BidiClass.ES;
            if (NumberMarks.Contains(letter)) return BidiClass.ET;
        }

        var category = CharUnicodeInfo.GetUnicodeCategory(character);
        switch (category)
        {
            case UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark:
                return BidiClass.NSM;
            // Arabic number signs such as 0x0600 are format characters too; they pass through to
            // the test for AN below.
            case UnicodeCategory.Control or UnicodeCategory.Format when !IsArabicNumberSign(character):
                return BidiClass.BN;
            case UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator:
                return BidiClass.WS;
            // The sign 0x060B passes all tests down to the block ranges, which make it AL.
            case UnicodeCategory.CurrencySymbol when character != 0x060B:
                return BidiClass.ET;
        }

        // Must come before the block ranges, where the digit 0x0660 would become AL.
        if (IsArabicNumberSign(character) || character is >= 0x0660 and <= 0x0669 or 0x066B or 0x066C) return BidiClass.AN;
        // The digits from 0x06F0 lie in the Arabic block but count as European numbers, so they
        // too must be caught before the ranges.
        if (character is >= 0x06F0 and <= 0x06F9 or 0xB2 or 0xB3 or 0xB9 or 0x2070 or (>= 0x2074 and <= 0x2079)
            or (>= 0x2080 and <= 0x2089) or (>= 0xFF10 and <= 0xFF19) or (>= '0' and <= '9')) return BidiClass.EN;
        // What is neutral leaves here; otherwise a bracket such as '(' would fall to the default
        // and become L.
        if (IsNeutral(category, character)) return BidiClass.ON;
        return character switch
        {
            >= 0x0590 and <= 0x05FF or (>= 0x07C0 and <= 0x085F) or (>= 0xFB1D and <= 0xFB4F) => BidiClass.R,
            >= 0x0600 and <= 0x07BF or (>= 0x0860 and <= 0x08FF) or (>= 0xFB50 and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFF) => BidiClass.AL,
            >= 0x10800 and <= 0x10FFF => BidiClass.R,
            _ => BidiClass.L,
        };
    }

    private static bool IsArabicNumberSign(int character) => character is >= 0x0600 and <= 0x0605 or 0x06DD or 0x0890 or 0x0891 or 0x08E2;

    /// <summary>
    /// The ranges are tested before the category, since as dash punctuation the Hebrew 0x05BE would
    /// be neutral; false lets its block make it R.
    /// </summary>
    private static bool IsNeutral(UnicodeCategory category, int character)
    {
        // Punctuation of right-to-left scripts has the class of their letters.
        if (character is >= 0x0590 and <= 0x05FF or (>= 0x0600 and <= 0x07FF)) return category == UnicodeCategory.MathSymbol
            || character is 0x0606 or 0x0607 or 0x060E or 0x060F or 0x06DE or 0x06E9 or (>= 0x07F6 and <= 0x07F9);
        // The same holds for Armenian, the scripts of India and their neighbours.
        if (character is >= 0x0482 and < 0x1390) return false;
        return category is UnicodeCategory.ConnectorPunctuation or UnicodeCategory.DashPunctuation
            or UnicodeCategory.OpenPunctuation or UnicodeCategory.ClosePunctuation
            or UnicodeCategory.InitialQuotePunctuation or UnicodeCategory.FinalQuotePunctuation
            or UnicodeCategory.OtherPunctuation or UnicodeCategory.MathSymbol
            or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol;
    }
}
