using System.Globalization;

namespace Duneshift.Engine.Typography;

/// <summary>Decides where a line may end: after spaces and dashes, and between ideographs.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = ")]}\u2019\u201D\u3001\u3002\u3009\u300B\u300D\u300F\u3011\u30FB\u30FC\uFF01\uFF09\uFF0C\uFF0E\uFF1A\uFF1B\uFF1F!?.,:;%\u2026";
    private const string NeverLast = "([{\u2018\u201C\u3008\u300A\u300C\u300E\u3010\uFF08";

    /// <summary>Whether a line may end before this char.</summary>
    public static bool IsAllowedBefore(string text, int index)
    {
        var (left, right) = (text[index - 1], text[index]);
        if (right is ' ' or '\u200D' or '\u2060' || left is '\u200D' or '\u2060' or '\u00A0' || char.IsLowSurrogate(right)) return false;
        // French puts a space between words and their punctuation or quotes; don't break the line there.
        if (left is ' ') return right != '\u00BB' && !NeverFirst.Contains(right) && (index < 2 || text[index - 2] != '\u00AB');
        if (left is '\t' or '\u200B' or '\u3000') return true;
        if (NeverFirst.Contains(right) || NeverLast.Contains(left)) return false;
        if (left is '-' or '\u2010' or '\u2013' or '\u2014') return char.IsLetter(right);
        return IsIdeograph(left) && !IsMark(right) || IsIdeograph(right) && left != '\u00A0';
    }

    /// <summary>
    /// Whether a new letter begins here, as a reader sees it: not in the middle of an emoji or before a combining mark.
    /// </summary>
    public static bool StartsLetter(string text, int index)
    {
        var start = 0;
        while (start < index) start += StringInfo.GetNextTextElementLength(text, start);
        return start == index;
    }

    private static bool IsMark(char letter) =>
        char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    private static bool IsIdeograph(char letter) =>
        letter is >= '\u2E80' and <= '\u9FFF' or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');
}
