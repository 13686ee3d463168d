/*
 * Converts between dates and epoch seconds, and formats durations as clock text whose parts are
 * cut, not rounded.
 */
using System.Globalization;

namespace Duneshift.Game.Core.Helpers;

public static partial class Utility
{
    /// <summary>Whole seconds since 1970 by the device's clock.</summary>
    public static int GetEpochTime() => GetEpochTimeFor(DateTime.UtcNow);

    /// <summary>
    /// Subtraction ignores the date's kind, so pass UTC; a local time would shift the result by its
    /// offset.
    /// </summary>
    public static int GetEpochTimeFor(DateTime dateTime) => (int)(dateTime - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime GetDateTimeFromEpoch(int epoch) => DateTime.UnixEpoch.AddSeconds(epoch);

    /// <summary>Minutes and seconds, with hundredths if extended; an hour is 60 minutes.</summary>
    public static string FormatTime_mmss(float timeSeconds, bool extended = false) =>
        Format($"{(int)(timeSeconds / 60):00}:{(int)(timeSeconds % 60):00}", timeSeconds, extended);

    /// <summary>
    /// Hours don't wrap into days: 90000 seconds give "25:00:00".
    /// </summary>
    public static string FormatTime_hhmmss(float timeSeconds, bool extended = false) => Format(
        $"{(int)(timeSeconds / 3600):00}:{(int)(timeSeconds % 3600 / 60):00}:{(int)(timeSeconds % 60):00}", timeSeconds, extended);

    /// <summary>
    /// Appends the hundredths after a colon: 75.5 seconds as minutes and seconds become "01:15:50".
    /// </summary>
    private static string Format(string text, float timeSeconds, bool extended) => extended
        ? string.Create(CultureInfo.InvariantCulture, $"{text}:{(int)((timeSeconds - (int)timeSeconds) * 100):00}")
        : text;
}
