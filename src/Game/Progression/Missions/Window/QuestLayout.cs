using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>The positions of the parts of a mission's row, from its top left corner.</summary>
internal sealed record QuestLayout(float Height, Area Text, float FontSize, Area Bar, Area Reward, Area Button)
{
    /// <summary>For daily and weekly missions.</summary>
    public static readonly QuestLayout Short = new(
        110, new Area(36, 12, 322, 58), TextSize.Button, new Area(36, 77, 316, 8), new Area(362, 37, 102, 36), new Area(476, 21, 120, 68));

    /// <summary>For achievements, with icon, title and stars.</summary>
    public static readonly QuestLayout Achievement = new(
        150, new Area(124, 45, 330, 56), TextSize.Label, new Area(124, 118, 330, 8), new Area(468, 18, 128, 36), new Area(468, 62, 128, 68));

    /// <summary>The count, centred on the bar.</summary>
    public Area Count => Area.Around(Bar.Center, Bar.Width, 28);

    public Area Tick => Area.Around(Button.Center, 36, 36);

    /// <summary>
    /// Where a completed mission is started again; its reward changes places with it. Who has just claimed that would begin at 0 by the
    /// next press if it stood in the same place.
    /// </summary>
    public Area Restart => new(Reward.X, Reward.Center.Y - Button.Height / 2, Button.Width, Button.Height);
}
