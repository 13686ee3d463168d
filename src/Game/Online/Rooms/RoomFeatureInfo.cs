using Duneshift.Engine;

namespace Duneshift.Game.Online;

/// <summary>A label on a room's card.</summary>
public sealed class RoomFeatureInfo
{
    public string Name { get; set; } = "";

    public Color Color { get; set; } = Color.White;
}
