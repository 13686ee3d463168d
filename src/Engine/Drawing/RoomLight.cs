using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// The light in a closed room, calculated when the room was built. It replaces sun, sky and fog for everything that moves.
/// </summary>
public sealed class RoomLight : Component
{
    /// <summary>Ambient light as nine spherical harmonics.</summary>
    public Vector3[] Ambient { get; set; } = [];

    /// <summary>The view from this object in all directions, in an octahedral projection.</summary>
    public Texture? Panorama { get; set; }

    /// <summary>Corners of the room, for reflections of its walls, ceiling and floor.</summary>
    public Vector3 Lowest { get; set; } = new(-10, 0, -10);

    public Vector3 Highest { get; set; } = new(10, 5, 10);

    /// <summary>Exposure and tints of the room.</summary>
    public Surroundings Air { get; set; } = new();

    /// <summary>Whether reflections take the distance of the walls into account. Otherwise they are infinitely far away.</summary>
    public bool FollowsWalls { get; set; } = true;

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
