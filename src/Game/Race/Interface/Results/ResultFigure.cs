using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>A figure with its small name above.</summary>
public sealed class ResultFigure : Element
{
    public ResultFigure(string key, float width, Color color, string format = "{0}")
    {
        Size = new Vector2(width, 84);
        Children =
        [
            new Heading { Dock = Anchor.TopLeft, Size = new Vector2(width - 5, 28) }.Localized(key, GuiLocalize.CaseType.AllUpper),
            Number = new CountingLabel
            {
                Dock = Anchor.BottomLeft, Size = new Vector2(width - 10, 52), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold,
                Leans = true, Color = color, Format = format,
            },
        ];
    }

    public CountingLabel Number { get; }
}
