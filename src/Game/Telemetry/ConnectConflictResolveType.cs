namespace Duneshift.Game.Telemetry;

/// <summary>Which account a player keeps when both the device and the outer account have one.</summary>
public enum ConnectConflictResolveType
{
    ForceLink,
    UseOld,
}
