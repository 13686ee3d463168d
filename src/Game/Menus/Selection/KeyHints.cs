using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Menus;

/// <summary>Explains the keys that choose and confirm.</summary>
public sealed class KeyHints : Row
{
    /// <param name="confirmKey">The text of the screen's main button, which Enter presses.</param>
    public KeyHints(string confirmKey)
    {
        Spacing = 10;
        Children =
        [
            Key("\u2190", 36), Key("\u2192", 36), Word("ID_Select"), Key("Enter", 70), Word(confirmKey),
        ];
    }

    private static Keycap Key(string name, float width) => new() { Text = name, Size = new Vector2(width, 36) };

    private static Label Word(string key) => new Label
    {
        Size = new Vector2(116, 36), FontSize = TextSize.Button, Weight = FontWeight.SemiBold, Color = Palette.Paper,
    }
        .Localized(key);
}
