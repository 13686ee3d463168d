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

    /// <summary>The walls as reflections know them, with the lamps on the lid.</summary>
    public Bounds Walls { get; init; }

    /// <summary>Where the surroundings of cars and people are measured.</summary>
    public Vector3[] Stands { get; init; } = [];

    public RoomPart Add(RoomPart part)
    {
        Parts.Add(part);
        return part;
    }
}
