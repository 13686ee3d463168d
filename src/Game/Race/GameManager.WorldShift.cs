/*
 * Once the player's z reaches 500, HandleShiftWorld moves the car, the traffic, the road and what
 * belongs to it by the same -2000, so that distances between them hold: a car at 510 goes on at
 * -1490.
 */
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
        // Cleared before the cars report their shifted places below. A lane left at MinValue
        // counts as empty, and FindEmptyPosition then measures from the player.
        for (var lane = 0; lane < FarthestLanesAIReached.Count; lane++) FarthestLanesAIReached[lane] = float.MinValue;
        UserCar.HandleWorldShifted(-ShiftLength);
        foreach (var car in mCarsList)
        {
            WorldShift.Apply(car.Object, m_Shift);
            car.UpdateFarthestLane();
        }

        m_Road.Shift(m_Shift);
        foreach (var item in m_PickupItems) WorldShift.Apply(item, m_Shift);
        foreach (var obstacle in m_Obstacles) WorldShift.Apply(obstacle, m_Shift);
        WorldShift.Apply(FinishLine, m_Shift);
        WorldShift.Apply(CheckPoint, m_Shift);
        Cameras.Shift(m_Shift);
        m_Sky.Shift(m_Shift);
    }
}
