namespace Duneshift.Engine.Drawing;

/// <summary>What stands at the far edge of the world. It is part of the sky and costs no triangles.</summary>
public enum Skyline
{
    None,
    Hills,
    Mesas,
    Towers,
}
