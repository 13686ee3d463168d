using Duneshift.Engine.Interface;

namespace Duneshift.Game.Core.Widgets;

/// <summary>Explains the keys of a screen.</summary>
public sealed class KeyHintRow : Row
{
    /// <param name="hints">The names of keys, separated by spaces, and the key of the text that explains them.</param>
    public KeyHintRow(params ReadOnlySpan<(string Keys, string Text)> hints) : this(isForRoad: false, hints) { }

    /// <param name="isForRoad">Whether the keys are pressed during a race, not here.</param>
    /// <param name="hints">The names of keys, separated by spaces, and the key of the text that explains them.</param>
    public KeyHintRow(bool isForRoad, params ReadOnlySpan<(string Keys, string Text)> hints)
    {
        Spacing = 10;
        foreach (var (keys, text) in hints)
        {
            foreach (var key in keys.Split(' '))
            {
                Add(new Keycap
                {
                    Text = key, Sign = isForRoad ? PadSign.OnRoad(key) : null,
                    Size = new Vector2(key.Length switch { 1 => 36, <= 3 => 56, _ => 70 }, 34),
                });
            }

            Add(new Label { Size = new Vector2(110, 34), FontSize = TextSize.Label, Color = Palette.Paper }.Localized(text));
        }
    }
}
