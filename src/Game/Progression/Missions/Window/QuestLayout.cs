using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>Where the parts of a mission's row stand, from its top left corner.</summary>
internal sealed record QuestLayout(float Height, Area Text, float FontSize, Area Bar, Area Reward, Area Button)
{
    /// <summary>For a mission of the day or of the week.</summary>
    public static readonly QuestLayout Short = new(
        100, new Area(36, 9, 322, 58), TextSize.Button, new Area(36, 76, 316, 8), new Area(362, 32, 102, 36), new Area(468, 16, 128, 68));

    /// <summary>For an achievement, with its sign, its title and its stars.</summary>
    public static readonly QuestLayout Achievement = new(
        150, new Area(124, 45, 330, 56), TextSize.Label, new Area(124, 118, 330, 8), new Area(468, 18, 128, 36), new Area(468, 62, 128, 68));

    /// <summary>Within the row's height, at the right end of the bar's place.</summary>
    public Area Count => Area.Around(Bar.Center, Bar.Width, 28);

    public Area Tick => Area.Around(Button.Center, 36, 36);
}
