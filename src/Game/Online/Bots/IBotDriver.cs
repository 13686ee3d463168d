using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Online.Bots;

/// <summary>The driver of a bot's car, on the same object as the car's <see cref="VehicleSync"/>.</summary>
public interface IBotDriver
{
    bool CrashedThisFrame { get; }

    /// <summary>The traffic car that was hit last, by its place in the leader's list.</summary>
    int LastCrashedCarAIInstanceID { get; }

    /// <summary>The bot kept driving while the player's game was stopped, and has left the race.</summary>
    bool LeftTheGame { get; }
}
