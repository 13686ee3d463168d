/*
 * Holds a text or a number, told apart by whether the text is null, so callers can pass plain
 * strings and doubles and Write picks the matching JSON type.
 */
using System.Text.Json;

namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>A text or a number in a report, which needs no allocation.</summary>
public readonly struct ReportValue
{
    private readonly string? m_Text;
    private readonly double m_Number;

    private ReportValue(string? text, double number) => (m_Text, m_Number) = (text, number);

    public static implicit operator ReportValue(string text) => new(text, 0);

    public static implicit operator ReportValue(double number) => new(null, number);

    internal void Write(Utf8JsonWriter json, string key)
    {
        // A default value has no text either and is written as the number 0.
        if (m_Text != null) json.WriteString(key, m_Text);
        else json.WriteNumber(key, m_Number);
    }
}
