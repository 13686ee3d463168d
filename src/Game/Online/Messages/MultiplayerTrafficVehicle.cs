namespace Duneshift.Game.Online.Messages;

/// <param name="VehicleId">The traffic car's type.</param>
/// <param name="VehicleSize">Its size class, for a device that lacks the type.</param>
public readonly record struct MultiplayerTrafficVehicle(ushort VehicleId, byte VehicleSize, byte LaneIndex, float PositionZ);
