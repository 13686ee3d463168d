namespace Duneshift.Game.Core.Languages;

/// <summary>Formats lengths of time. A zero is only shown right behind a larger unit that isn't one, as in "2 d 0 h".</summary>
public static class TimeTexts
{
    /// <summary>With seconds, for countdowns.</summary>
    public static string InSeconds(TimeSpan left) => $"{Join(left)} {Write(left.Seconds, "ID_Seconds_Abbr")}".TrimStart();

    /// <summary>Without seconds until the last minute, for slow countdowns.</summary>
    public static string InMinutes(TimeSpan left) => left < TimeSpan.FromMinutes(1) ? InSeconds(left) : Join(left);

    /// <summary>Whole hours, never torn apart at a line's end.</summary>
    public static string Hours(int minutes) => $"{minutes / 60}\u00A0{Localization.Localize("ID_Hours_Abbr")}";

    private static string Join(TimeSpan left)
    {
        (int Number, string Unit)[] pieces = [(left.Days, "ID_Days_Abbr"), (left.Hours, "ID_Hours_Abbr"), (left.Minutes, "ID_Minutes_Abbr")];
        return string.Join(' ', pieces
            .Where((piece, index) => piece.Number > 0 || (index > 0 && pieces[index - 1].Number > 0))
            .Select(piece => Write(piece.Number, piece.Unit)));
    }

    /// <summary>Only a thin space sets the unit apart, so that each number stays closer to its own unit than to the next one.</summary>
    private static string Write(int number, string unit) => $"{number}\u2009{Localization.Localize(unit)}";
}
