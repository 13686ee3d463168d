using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

public sealed partial class VehicleControl
{
    private float mShiftUpTime = -1000;
    private bool mShiftUpRequested;
    private bool mShiftDownRequested;

    /// <summary>From 1.</summary>
    [NotTemplateData]
    public int Gear { get; set; } = 1;

    public float GearRatio => GetGearRatio(Gear);

    /// <summary>From 1; a gear that the car does not have counts as 1.</summary>
    public float GetGearRatio(int gear) => gear < 1 || gear > GearRatios.Count ? 1 : GearRatios[gear - 1];

    public float GetGearPower(int gear) => gear < 1 || gear > GearPowers.Count ? 1 : GearPowers[gear - 1];

    /// <summary>
    /// Whether the engine speed can't rise yet after a gear change. A quarter of a step is added against rounding errors, which
    /// could change the duration by a step.
    /// </summary>
    private bool IsShiftingUp => Time_Time - mShiftUpTime < ShiftUpAccelerationWaitDuration + Clock.StepLength / 4;

    /// <summary>Whether the next physics step takes a request to change the gear.</summary>
    public bool MayShift => RaceRuns && !ForcingToLowSpeed;

    public void ShiftUp()
    {
        if (Gear >= GearRatios.Count) return;
        Gear++;
        mShiftUpTime = Time_Time;
    }

    public void ShiftDown()
    {
        if (Gear > 1) Gear--;
    }

    /// <summary>Changes the gear in the next physics step. Called when the driver's hand is at the lever.</summary>
    public void RequestShiftUp() => mShiftUpRequested = true;

    public void RequestShiftDown() => mShiftDownRequested = true;
}
