using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>Who drives a bot's car; it sits on the same object as the car's <see cref="VehicleSync"/>.</summary>
public interface IBotDriver
{
    bool CrashedThisFrame { get; }

    /// <summary>The traffic car that was hit last, by its place in the leader's list.</summary>
    int LastCrashedCarAIInstanceID { get; }

    /// <summary>It drove on while the player's game stood still, and is gone.</summary>
    bool LeftTheGame { get; }
}
