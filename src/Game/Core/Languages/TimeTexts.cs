namespace Duneshift.Game.Core.Languages;

/// <summary>Formats lengths of time. Remaining times have no leading zeros.</summary>
public static class TimeTexts
{
    /// <summary>With seconds, for countdowns.</summary>
    public static string InSeconds(TimeSpan left) => $"{InMinutes(left)} {Write(left.Seconds, "ID_Seconds_Abbr")}".TrimStart();

    public static string InMinutes(TimeSpan left) => string.Join(' ', Pieces(left)
        .SkipWhile(piece => piece.Number == 0).Select(piece => Write(piece.Number, piece.Unit)));

    /// <summary>Whole hours, never torn apart at a line's end.</summary>
    public static string Hours(int minutes) => $"{minutes / 60}\u00A0{Localization.Localize("ID_Hours_Abbr")}";

    /// <summary>Only a thin space sets the unit apart, so that each number stays closer to its own unit than to the next one.</summary>
    private static string Write(int number, string unit) => $"{number}\u2009{Localization.Localize(unit)}";

    private static IEnumerable<(int Number, string Unit)> Pieces(TimeSpan left) =>
        [(left.Days, "ID_Days_Abbr"), (left.Hours, "ID_Hours_Abbr"), (left.Minutes, "ID_Minutes_Abbr")];
}
