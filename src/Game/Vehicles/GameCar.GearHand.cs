using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>The hand on the gear lever. With a manual gearbox, the gear only changes when it has reached the lever.</summary>
public sealed partial class GameCar
{
    /// <summary>Seconds for which the hand stays at the lever after a gear change.</summary>
    private const float StaysAtLever = 1;

    /// <summary>The target of the hand that shifts, and its positions on the wheel and on the lever.</summary>
    public SceneObject? GearHandTarget;
    public SceneObject? GearHandAtSteeringWheelParent;
    public SceneObject? GearHandAtSteeringLeverParent;

    private void StartGearHand(VehicleControl drivetrain)
    {
        if (drivetrain.AlwaysAutomaticTransmission) return;
        if (!GearHandTarget.Exists() || !GearHandAtSteeringWheelParent.Exists() || !GearHandAtSteeringLeverParent.Exists()) return;
        StartRoutine(FollowAutomaticShifts(drivetrain));
        StartRoutine(ShiftByHand(drivetrain));
    }

    private IEnumerator<Wait?> FollowAutomaticShifts(VehicleControl drivetrain)
    {
        var gear = Gear;
        while (true)
        {
            if (drivetrain.IsAutomaticTransmission())
            {
                var isAboutToShift = drivetrain.EngineRPM > drivetrain.MaxRpm - 800 && Gear < drivetrain.GearRatios.Count;
                if (isAboutToShift || (Gear != gear && Gear > 1))
                    foreach (var wait in AccompanyShift()) yield return wait;
            }

            gear = Gear;
            yield return null;
        }
    }

    private IEnumerable<Wait?> AccompanyShift()
    {
        var gear = Gear;
        foreach (var wait in MoveHand(GearHandTarget!, GearHandAtSteeringLeverParent!, 2)) yield return wait;
        var arrived = Clock.Now;
        while (Gear == gear && Clock.Now - arrived <= 2.5) yield return null;
        foreach (var wait in MoveHand(GearHandTarget!, GearHandAtSteeringWheelParent!, 2)) yield return wait;
    }

    private IEnumerator<Wait?> ShiftByHand(VehicleControl drivetrain)
    {
        var atLever = double.MinValue;
        Routine? returning = null;
        while (true)
        {
            if (drivetrain.IsAutomaticTransmission())
            {
                atLever = double.MinValue;
                m_ShiftsRequested = 0;
            }
            else if (m_ShiftsRequested != 0)
            {
                returning?.Stop();
                returning = null;
                if (Clock.Now - atLever >= StaysAtLever)
                {
                    foreach (var wait in MoveHand(GearHandTarget!, GearHandAtSteeringLeverParent!, 5)) yield return wait;
                }
                // Before the start the driver can still change the request.
                else if (drivetrain.MayShift)
                {
                    PassShiftRequest(drivetrain);
                    // The drivetrain takes one request in each of its steps.
                    yield return Wait.Step;
                }

                atLever = Clock.Now;
            }
            else if (Clock.Now - atLever > StaysAtLever)
            {
                returning ??= StartRoutine(MoveHand(GearHandTarget!, GearHandAtSteeringWheelParent!, 5).GetEnumerator());
            }

            yield return null;
        }
    }

    private void PassShiftRequest(VehicleControl drivetrain)
    {
        if (m_ShiftsRequested > 0) drivetrain.RequestShiftUp();
        else drivetrain.RequestShiftDown();
        m_ShiftsRequested -= Math.Sign(m_ShiftsRequested);
    }
}
