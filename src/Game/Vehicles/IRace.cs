using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Vehicles;

/// <summary>The part of a race that the player's car and the traffic use.</summary>
public interface IRace : IMortal
{
    event Action? GameStateChanged;

    /// <summary>Raised when the finish is reached, before the result is sent.</summary>
    event Action? PreFinish;

    /// <summary>The present race; null in the garage.</summary>
    static IRace? Current { get; set; }

    EnRaceState RaceState { get; }

    /// <summary>Whether the race has finished, even if the result isn't known yet.</summary>
    bool IsOver { get; }

    /// <summary>Seconds since the start.</summary>
    float Time { get; }

    ushort RaceFrameCount { get; }

    bool IsFakePaused { get; }

    GameCar? UserCar { get; }

    Map? Map { get; }

    float LaneWidth { get; }

    bool IsRaining { get; }

    /// <summary>Whether the player is under a roof, without rain or snow.</summary>
    bool IsSheltered { get; }

    Camera? MainCamera { get; }

    /// <summary>For each lane, how far ahead there is traffic.</summary>
    List<float> FarthestLanesAIReached { get; }

    /// <summary>Materials that follow the quality of the picture.</summary>
    List<Material> QualityMaterials { get; }

    void HornIndependent(Vector3 position, int hornId);
}
