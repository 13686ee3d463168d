namespace Duneshift.Game.Catalogues;

/// <summary>How a paint takes the light.</summary>
public enum PaintFinish
{
    Solid,
    Metal,
    Matt,
    Pearl,
}
