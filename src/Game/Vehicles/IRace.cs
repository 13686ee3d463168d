using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Maps;

namespace Duneshift.Game.Vehicles;

/// <summary>What the player's car and the traffic ask of the race that they drive in.</summary>
public interface IRace : IMortal
{
    event Action? GameStateChanged;

    /// <summary>Raised when the finish is reached, before anything is booked.</summary>
    event Action? PreFinish;

    /// <summary>The race that is shown; none in the garage.</summary>
    static IRace? Current { get; set; }

    EnRaceState RaceState { get; }

    /// <summary>Finished, whether its result is known or not.</summary>
    bool IsOver { get; }

    /// <summary>Seconds since the start.</summary>
    float Time { get; }

    ushort RaceFrameCount { get; }

    bool IsFakePaused { get; }

    GameCar? UserCar { get; }

    Map? Map { get; }

    float LaneWidth { get; }

    Weather Weather { get; }

    /// <summary>The player drives under a roof, where nothing falls.</summary>
    bool IsSheltered { get; }

    Camera? MainCamera { get; }

    /// <summary>How far ahead each lane is taken by traffic.</summary>
    List<float> FarthestLanesAIReached { get; }

    /// <summary>Materials that follow the quality of the picture.</summary>
    List<Material> QualityMaterials { get; }

    void HornIndependent(Vector3 position, int hornId);
}
