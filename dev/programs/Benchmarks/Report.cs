using System.Globalization;

namespace Duneshift.Benchmarks;

/// <summary>
/// Prints what was measured beside its goal, as rows of name, value, unit and goal with tabs between them. A missed goal
/// is a figure to look at, never a failure.
/// </summary>
public sealed class Report
{
    public void Title(string text) => Console.WriteLine($"# {text}");

    /// <param name="goal">The most the figure may be, or with <paramref name="atLeast"/> the least.</param>
    public void Figure(string name, double value, string unit = "", double? goal = null, bool atLeast = false)
    {
        var wanted = goal is { } limit ? $"{(atLeast ? ">=" : "<=")} {Number(limit)}" : "";
        Console.WriteLine($"{name}\t{Number(value)}\t{unit}\t{wanted}".TrimEnd('\t'));
    }

    private static string Number(double value) =>
        value.ToString(Math.Abs(value) >= 100 ? "0" : "0.###", CultureInfo.InvariantCulture);
}
