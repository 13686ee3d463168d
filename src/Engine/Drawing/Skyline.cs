namespace Duneshift.Engine.Drawing;

/// <summary>The silhouette on the horizon. It is painted into the sky, without any triangles.</summary>
public enum Skyline
{
    None,
    Hills,
    Mesas,
    Towers,
}
