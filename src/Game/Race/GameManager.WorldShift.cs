using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Race;

/// <summary>Moves the world back under the player's wheels, so that coordinates stay small on an endless road.</summary>
public sealed partial class GameManager
{
    private const float LargestZ = 500;
    private const float ShiftLength = 2000;

    private static readonly Vector3 m_Shift = new(0, 0, -ShiftLength);

    private void HandleShiftWorld()
    {
        if (UserCar == null || UserCar.Position.Z < LargestZ) return;
        for (var lane = 0; lane < FarthestLanesAIReached.Count; lane++) FarthestLanesAIReached[lane] = float.MinValue;
        UserCar.HandleWorldShifted(-ShiftLength);
        foreach (var car in mCarsList)
        {
            Shift(car.Object);
            car.UpdateFarthestLane();
        }

        foreach (var stage in Stages) Shift(stage.Object);
        foreach (var item in m_PickupItems) Shift(item);
        foreach (var obstacle in m_Obstacles) Shift(obstacle);
        Shift(FinishLine);
        Shift(CheckPoint);
        Shift(CrashCam);
        Shift(MainCamera?.Object);
        Shift(MovingWithUser);
        Shift(MovingWithUserOnlyZ);
        WorldOrigin -= ShiftLength;
    }

    private static void Shift(SceneObject? thing)
    {
        if (thing != null) WorldShift.Apply(thing, m_Shift);
    }
}
