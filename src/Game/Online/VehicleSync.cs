using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Online;

/// <summary>What is known of a participant's car from the messages of an online race.</summary>
public sealed partial class VehicleSync : Component
{
    /// <summary>True on the player's own car.</summary>
    public bool LocalPlayer { get; set; }
}
