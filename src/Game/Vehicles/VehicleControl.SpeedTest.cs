/*
 * Runs the drivetrain on a clock of its own, with the same two calls per step as OnPhysicsStep but
 * without moving the body. PrintSpeedTest, which OnStarted calls in a speed test, repeats this for
 * levels 0 to 4 and then restores the car's own levels.
 */
using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>Measurements for tuning cars.</summary>
public sealed partial class VehicleControl
{
    private const int MostSimulatedSteps = 1001;

    /// <summary>
    /// Simulates the acceleration from 0 to 100 km/h and returns the seconds. The car keeps that speed afterwards.
    /// </summary>
    public float SimulateAccelleration()
    {
        (Time_Time, Time_DeltaTime) = (0, Clock.StepLength);
        BaseSpeedMs = 0;
        ThrottleInput = 1;
        // The clock restarts at 0, so a shift noted at 5 s would give 0 - 5, and IsShiftingUp
        // would stay true for over five seconds.
        mShiftUpTime = -1000;
        SetOff();
        for (var step = 0; ForwardSpeedKmh < 100; step++)
        {
            // Ends the loop for a car that never reaches 100 km/h; the result is then only the
            // time simulated.
            if (step == MostSimulatedSteps)
            {
                Log.Info(string.Create(CultureInfo.InvariantCulture, $"Simulation breaked at time:{Time_Time}"));
                break;
            }

            ApplyPowerFromEngine();
            ApplyResistancePowerToEngine();
            Time_Time += Time_DeltaTime;
        }

        return Time_Time;
    }

    private void PrintSpeedTest()
    {
        // Noted first, since the upgrade calls below overwrite both fields.
        var (topSpeedLevel, accelerationLevel) = (m_UpgradedTopSpeedLevel, m_UpgradedAccelerationLevel);
        for (var level = 0; level <= 4; level++)
        {
            UpgradeTopSpeed(level);
            UpgradeAcceleration(level);
            var seconds = SimulateAccelleration();
            Log.Info(string.Create(CultureInfo.InvariantCulture,
                $"{Object.Name} (upgrade:{level}) top speed {GetTopSpeedKmh(-1)} km/h, 0-100kmh {seconds:0.00} seconds "
                + $"(AccelPerRPM:{AccelerationRpmPerSecond})"));
        }

        UpgradeTopSpeed(topSpeedLevel);
        UpgradeAcceleration(accelerationLevel);
        ThrottleInput = 0;
        mShiftUpTime = -1000;
        SetOff();
    }
}
