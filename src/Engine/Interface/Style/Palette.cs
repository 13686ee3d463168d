namespace Duneshift.Engine.Interface;

/// <summary>
/// The colors of the interface. Each has a single role. Nothing is shown by color alone: there is always a shape or a word too.
/// </summary>
public static class Palette
{
    /// <summary>For glass over the 3D picture, and for text on bright colors.</summary>
    public static readonly Color Ink = new(11, 11, 13);

    /// <summary>Background of menus.</summary>
    public static readonly Color Panel = new(22, 22, 24);

    /// <summary>Background of settings and dialogs.</summary>
    public static readonly Color Raised = new(34, 34, 34);

    /// <summary>Background of the selected option.</summary>
    public static readonly Color Key = new(46, 46, 49);

    /// <summary>For tabs that aren't selected and switches that are off.</summary>
    public static readonly Color Steel = new(83, 83, 83);

    /// <summary>For fine print and anything disabled.</summary>
    public static readonly Color Ash = new(142, 142, 147);

    /// <summary>For labels, unobtrusive icons and the selected tab.</summary>
    public static readonly Color Paper = new(184, 182, 183);

    /// <summary>For text and numbers.</summary>
    public static readonly Color Chalk = new(247, 245, 242);

    /// <summary>For the way forward, and for what is selected.</summary>
    public static readonly Color Orange = new(255, 87, 14);

    /// <summary>For whatever is being pressed, and for nitro.</summary>
    public static readonly Color Cyan = new(11, 241, 255);

    /// <summary>For what is switched on, selected or gained.</summary>
    public static readonly Color Green = new(20, 228, 101);

    /// <summary>For coins and warnings.</summary>
    public static readonly Color Gold = new(255, 194, 11);

    /// <summary>Only for diamonds.</summary>
    public static readonly Color Gem = new(143, 183, 255);

    /// <summary>For danger, the red zone of the dial, and deleting.</summary>
    public static readonly Color Red = new(255, 66, 80);

    /// <summary>The tint of anything locked.</summary>
    public static readonly Color Locked = new(161, 159, 159);
}
