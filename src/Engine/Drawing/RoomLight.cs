using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// The light in a closed room, measured when the room was built. While it is there, it takes the place of sun, sky and fog
/// for all that moves.
/// </summary>
public sealed class RoomLight : Component
{
    /// <summary>Light from all sides as nine harmonics.</summary>
    public Vector3[] Ambient { get; set; } = [];

    /// <summary>All that can be seen from this object, unfolded from an octahedron.</summary>
    public Texture? Panorama { get; set; }

    /// <summary>The corners of the room, lamps on its ceiling and marks on its floor.</summary>
    public Vector3 Lowest { get; set; } = new(-10, 0, -10);

    public Vector3 Highest { get; set; } = new(10, 5, 10);

    /// <summary>How the room's light is developed.</summary>
    public Surroundings Air { get; set; } = new();

    /// <summary>Reflections move with the eye as the walls do, or else stand infinitely far away.</summary>
    public bool FollowsWalls { get; set; } = true;

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled() => DrawList.Remove(this);
}
