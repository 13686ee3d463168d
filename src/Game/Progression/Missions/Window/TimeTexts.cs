namespace Duneshift.Game.Progression;

/// <summary>Writes how long something still takes, without zeros in front.</summary>
internal static class TimeTexts
{
    /// <summary>Down to the second, for what ends today.</summary>
    public static string InSeconds(TimeSpan left) => Join(
        (left.Hours, "ID_Hours_Abbr", left.Hours > 0),
        (left.Minutes, "ID_Minutes_Abbr", left.Hours > 0 || left.Minutes > 0),
        (left.Seconds, "ID_Seconds_Abbr", true));

    public static string InMinutes(TimeSpan left) => Join(
        (left.Days, "ID_Days_Abbr", left.Days > 0),
        (left.Hours, "ID_Hours_Abbr", left.Days > 0 || left.Hours > 0),
        (left.Minutes, "ID_Minutes_Abbr", left.Hours > 0 || left.Minutes > 0));

    private static string Join(params IEnumerable<(int Number, string Unit, bool IsShown)> pieces) =>
        string.Join(' ', pieces.Where(piece => piece.IsShown).Select(piece => $"{piece.Number}{Localization.Localize(piece.Unit)}"));
}
