namespace Duneshift.Game.Online.Messages;

/// <summary>The traffic of a 1v1 race as its leader made it up. A car's place in the list is its name on both sides.</summary>
public sealed class MultiplayerTrafficInfo
{
    public List<MultiplayerTrafficVehicle> Vehicles { get; } = [];
}
