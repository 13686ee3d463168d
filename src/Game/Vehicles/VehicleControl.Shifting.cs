/*
 * Moves the gear one step at a time, within 1 and the number of ratios.
 */
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

public sealed partial class VehicleControl
{
    private float mShiftUpTime = -1000;
    private bool mShiftUpRequested;
    private bool mShiftDownRequested;

    public void ShiftUp()
    {
        // In top gear this returns before the time is noted, so IsShiftingUp doesn't start again.
        if (Gear >= GearRatios.Count) return;
        Gear++;
        mShiftUpTime = Time_Time;
    }

    public void ShiftDown()
    {
        if (Gear > 1) Gear--;
    }

    /// <summary>The hand is at the lever: the next physics step shifts.</summary>
    public void RequestShiftUp() => mShiftUpRequested = true;

    public void RequestShiftDown() => mShiftDownRequested = true;
}
