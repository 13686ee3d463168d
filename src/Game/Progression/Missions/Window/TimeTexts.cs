namespace Duneshift.Game.Core.Languages;

/// <summary>Formats remaining times, without leading zeros.</summary>
public static class TimeTexts
{
    /// <summary>With seconds, for countdowns.</summary>
    public static string InSeconds(TimeSpan left) => $"{InMinutes(left)} {left.Seconds}{Localization.Localize("ID_Seconds_Abbr")}".TrimStart();

    public static string InMinutes(TimeSpan left) => string.Join(' ', Pieces(left)
        .SkipWhile(piece => piece.Number == 0).Select(piece => $"{piece.Number}{Localization.Localize(piece.Unit)}"));

    private static IEnumerable<(int Number, string Unit)> Pieces(TimeSpan left) =>
        [(left.Days, "ID_Days_Abbr"), (left.Hours, "ID_Hours_Abbr"), (left.Minutes, "ID_Minutes_Abbr")];
}
