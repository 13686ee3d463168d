/*
 * Splits a customization text into pairs once, on construction, and answers Skin and Horn from
 * them, with "" and 0 where a key is missing; Write turns pairs back into such a text.
 */
using System.Globalization;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Online.Messages;

/// <summary>A player's skin and horn as sent to the opponent: "s=SKIN;h=HORN;".</summary>
public sealed class CustomizationText
{
    private readonly Dictionary<string, string> m_Values = [];

    public CustomizationText(string text = "")
    {
        Text = text;
        // A part needs a key and exactly one '=': "=5" and "h=1=2" are dropped, "h=" keeps an
        // empty value, and the last of two equal keys counts.
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (part.Split('=') is [{ Length: > 0 } key, var value]) m_Values[key] = value;
    }

    public string Text { get; }

    public IReadOnlyDictionary<string, string> Values => m_Values;

    public string Skin => m_Values.GetValueOrDefault(CustomizationKeys.Skin, "");

    public int Horn => int.TryParse(m_Values.GetValueOrDefault(CustomizationKeys.Horn), CultureInfo.InvariantCulture, out var horn) ? horn : 0;

    public static string Write(IReadOnlyDictionary<string, string>? values) =>
        string.Concat((values ?? new Dictionary<string, string>()).Select(pair => $"{pair.Key}={pair.Value};"));
}
