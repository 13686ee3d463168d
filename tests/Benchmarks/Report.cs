using System.Globalization;

namespace Duneshift.Benchmarks;

/// <summary>Prints what was measured beside its goal. A goal that is missed is marked, never a failure.</summary>
public sealed class Report
{
    private const int m_NameWidth = 52;

    public void Title(string text) => Console.WriteLine($"\n{text}");

    /// <param name="goal">The most the figure may be, or with <paramref name="atLeast"/> the least.</param>
    public void Figure(string name, double value, string unit = "", double? goal = null, bool atLeast = false)
    {
        var line = $"  {name.PadRight(m_NameWidth)}{Number(value),10} {unit}";
        if (goal is { } wanted)
        {
            var met = atLeast ? value >= wanted : value <= wanted;
            line = $"{line.PadRight(m_NameWidth + 22)}goal {Number(wanted)}{(met ? "" : "  MISSED")}";
        }

        Console.WriteLine(line.TrimEnd());
    }

    private static string Number(double value) =>
        value.ToString(Math.Abs(value) >= 100 || value == Math.Floor(value) ? "#,0" : "0.0##", CultureInfo.InvariantCulture);
}
