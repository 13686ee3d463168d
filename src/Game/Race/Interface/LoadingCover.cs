using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>Says that another scene loads, and keeps the player from pressing anything until it is there.</summary>
public sealed class LoadingCover : Image
{
    public LoadingCover()
    {
        (Anchor, Color, CatchesPointers) = (Anchor.Fill, Palette.Ink.WithAlpha(0.8f), true);
        Children =
        [
            new Label
            {
                Size = new Vector2(900, 90), FontSize = TextSize.Headline, Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
            }.Localized("ID_Loading", GuiLocalize.CaseType.AllUpper),
        ];
    }
}
