namespace Duneshift.Game.Catalogues;

/// <summary>How a paint reflects light.</summary>
public enum PaintFinish
{
    Solid,
    Metal,
    Matt,
    Pearl,
}
