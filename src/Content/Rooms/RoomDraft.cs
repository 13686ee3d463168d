using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Rooms;

/// <summary>All of a closed room: what stands in it and what lights it.</summary>
internal sealed class RoomDraft(string name)
{
    public string Name { get; } = name;

    public List<RoomPart> Parts { get; } = [];

    public List<Lamp> Lamps { get; } = [];

    public Vector3 SunDirection { get; init; } = Vector3.UnitY;

    public Vector3 SunLight { get; init; }

    /// <summary>The box of the walls for reflections, with the lamps at its top.</summary>
    public Bounds Walls { get; init; }

    /// <summary>The places at which the light for cars and people is measured.</summary>
    public Vector3[] Stands { get; init; } = [];

    public RoomPart Add(RoomPart part)
    {
        Parts.Add(part);
        return part;
    }
}
