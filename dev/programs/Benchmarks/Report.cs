using System.Globalization;

namespace Duneshift.Benchmarks;

/// <summary>
/// Prints measured values with their goals, as tab-separated rows of name, value, unit and goal. A missed goal isn't an error,
/// only a reason to look closer.
/// </summary>
public sealed class Report
{
    public void Title(string text) => Console.WriteLine($"# {text}");

    /// <param name="goal">The highest acceptable value, or with <paramref name="atLeast"/> the lowest.</param>
    public void Figure(string name, double value, string unit = "", double? goal = null, bool atLeast = false)
    {
        var wanted = goal is { } limit ? $"{(atLeast ? ">=" : "<=")} {Number(limit)}" : "";
        Console.WriteLine($"{name}\t{Number(value)}\t{unit}\t{wanted}".TrimEnd('\t'));
    }

    private static string Number(double value) =>
        value.ToString(Math.Abs(value) >= 100 ? "0" : "0.###", CultureInfo.InvariantCulture);
}
