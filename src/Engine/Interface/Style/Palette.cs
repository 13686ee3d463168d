namespace Duneshift.Engine.Interface;

/// <summary>The colors of the whole interface. Each has one role; what is colored also has a shape or a word.</summary>
public static class Palette
{
    /// <summary>Glass over the 3D picture, and text on bright colors.</summary>
    public static readonly Color Ink = new(11, 11, 13);

    /// <summary>The ground of menus.</summary>
    public static readonly Color Panel = new(22, 22, 24);

    /// <summary>Settings and dialogs.</summary>
    public static readonly Color Raised = new(34, 34, 34);

    /// <summary>The chosen part of a choice.</summary>
    public static readonly Color Key = new(46, 46, 49);

    /// <summary>Tabs that are not selected, switches that are off.</summary>
    public static readonly Color Steel = new(83, 83, 83);

    /// <summary>Fine print and what is disabled.</summary>
    public static readonly Color Ash = new(142, 142, 147);

    /// <summary>Labels, quiet icons, the selected tab.</summary>
    public static readonly Color Paper = new(184, 182, 183);

    /// <summary>Text and numbers.</summary>
    public static readonly Color Chalk = new(247, 245, 242);

    /// <summary>Forward, and selected.</summary>
    public static readonly Color Orange = new(255, 87, 14);

    /// <summary>What the player holds right now, and nitro.</summary>
    public static readonly Color Cyan = new(11, 241, 255);

    /// <summary>On, chosen, gained.</summary>
    public static readonly Color Green = new(20, 228, 101);

    /// <summary>Coins and warnings.</summary>
    public static readonly Color Gold = new(255, 194, 11);

    /// <summary>Diamonds, and nothing else.</summary>
    public static readonly Color Gem = new(143, 183, 255);

    /// <summary>Danger, the red line, deleting.</summary>
    public static readonly Color Red = new(255, 66, 80);

    /// <summary>What locked things are multiplied by.</summary>
    public static readonly Color Locked = new(161, 159, 159);
}
