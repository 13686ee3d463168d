/*
 * Gives a number its small title: the constructor sets size and type and localizes the key in
 * capitals, while the shared faded colour also serves other labels.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>The small title of a number.</summary>
public sealed class ReadoutTitle : Label
{
    public static readonly Color Quiet = Palette.Chalk.WithAlpha(0.8f);

    public ReadoutTitle(string key)
    {
        (Size, FontSize, Weight, Tracking, Color) = (new Vector2(260, 28), TextSize.Label, FontWeight.SemiBold, 0.06f, Quiet);
        this.Localized(key, GuiLocalize.CaseType.AllUpper);
    }
}
