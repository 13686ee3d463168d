using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Which keys do what on a screen.</summary>
public sealed class KeyHintRow : Row
{
    /// <param name="hints">Names of keys, with spaces between them, and the key of the text that says what they do.</param>
    public KeyHintRow(params ReadOnlySpan<(string Keys, string Text)> hints)
    {
        Spacing = 10;
        foreach (var (keys, text) in hints)
        {
            foreach (var key in keys.Split(' ')) Add(new Keycap { Text = key, Size = new Vector2(key.Length > 1 ? 56 : 36, 34) });
            Add(new Label { Size = new Vector2(110, 34), FontSize = TextSize.Label, Color = Palette.Paper }.Localized(text));
        }
    }
}
