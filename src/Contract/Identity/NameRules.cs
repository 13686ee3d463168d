namespace Duneshift.Contract;

/// <summary>How long players' names can be.</summary>
internal static class NameRules
{
    /// <summary>In letters as they are seen: a flag or an emoji is one.</summary>
    public const int Longest = 15;

    /// <summary>Long enough for emojis that consist of many characters. Anything longer is meant to flood the boards.</summary>
    public const int MostCode = 12 * Longest;
}
