using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race;

/// <summary>Moves the whole world back now and then, so that coordinates stay small and exact on an endless road.</summary>
public sealed partial class GameManager
{
    private const float ShiftLength = -2000;

    private const float ShiftFrom = 500;

    /// <summary>The sum of all moves of the world.</summary>
    public float WorldOrigin { get; private set; }

    /// <summary>Every frame of a single-player race.</summary>
    public void HandleShiftWorld()
    {
        if (UserCar == null || UserCar.Object.Position.Z < ShiftFrom) return;
        var offset = new Vector3(0, 0, ShiftLength);
        for (var lane = 0; lane < FarthestLanesAIReached.Count; lane++) FarthestLanesAIReached[lane] = float.MinValue;
        WorldShift.Apply(UserCar.Object, offset);
        foreach (var place in (ReadOnlySpan<SceneObject?>)[FinishLine, CheckPoint, CrashCam, MainCamera?.Object, MovingWithUser, MovingWithUserOnlyZ])
            if (place.Exists()) WorldShift.Apply(place, offset);
        foreach (var pickup in m_PickupItems) WorldShift.Apply(pickup, offset);
        foreach (var obstacle in m_Obstacles) WorldShift.Apply(obstacle, offset);
        foreach (var car in mCarsList) car.HandleWorldShifted(ShiftLength);
        foreach (var stage in Stages) WorldShift.Apply(stage.Object, offset);
        WorldOrigin += ShiftLength;
    }
}
