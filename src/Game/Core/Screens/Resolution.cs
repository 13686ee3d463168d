namespace Duneshift.Game.Core.Screens;

/// <summary>Classes of screens by the ratio of their long side to the short one, from the squarest to the longest.</summary>
public enum Resolution
{
    Aspect_5x4,
    Aspect_4x3,
    Aspect_3x2,
    Aspect_16x10,
    Aspect_5x3,
    Aspect_16x9,
    Aspect_17x9,
    Aspect_2x1,
    Aspect_37x18,
    Aspect_19x9,
    Aspect_39x18,
    Aspect_20x9,
    Aspect_21x9,
    Aspect_Undefined,
}
