/*
 * Each call of Control clears the pedals, then either brakes fully for a stop or the wait before
 * the race, or sets pedals, nitro and steering from the command flags. The model's steering wheel
 * only follows mSteer and doesn't affect the driving. EndCommands runs last, because the steps
 * before it read the flags that it clears.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>Turns the commands of a frame into pedals and steering.</summary>
public sealed partial class GameCar
{
    /// <summary>Full steering takes 0.4 s, so a key never jerks the car aside.</summary>
    private const float SteerRate = 2.5f;

    /// <summary>
    /// Applies until mSteer crosses 0: from full right, holding left reaches the centre in about
    /// 0.1 s.
    /// </summary>
    private const float SteerRateThroughCentre = 9.5f;
    private const float SteerReturnRate = 3;

    private Quaternion m_SteeringWheelRest = Quaternion.Identity;
    private float mSteerWheelOffset;
    private float mSteerOldAngleLerped;

    private void Control(VehicleControl drivetrain, IRace race)
    {
        drivetrain.BrakeInput = 0;
        drivetrain.ThrottleInput = 0;
        if (race.RaceState == EnRaceState.Finished) mCommandStop = true;
        // Returns before EndCommands, so mCommandStop stays set and keeps braking in later frames.
        if (race.RaceState == EnRaceState.Preparing || mCommandStop || StopCar)
        {
            drivetrain.BrakeInput = 1;
            return;
        }

        if (race.RaceState != EnRaceState.Running) return;
        if (mCommandBrake) drivetrain.BrakeInput = 1;
        else if (mCommandThrottle) drivetrain.ThrottleInput = 1;
        // Overrides both keys: with the brake key down and 0.5 here, the car brakes at 0.5.
        if (mManualBrake > 0.1f) (drivetrain.ThrottleInput, drivetrain.BrakeInput) = (0, mManualBrake);
        drivetrain.NitroInput = mCommandNitro ? 1 : 0;
        SteerByCommands();
        drivetrain.SteerInput = mSteer;
        TurnSteeringWheel();
        EndCommands();
    }

    /// <summary>
    /// With both keys down mSteer holds its value; with neither it returns to 0. It snaps to 0
    /// within 4 steps, more than the 3 it moves per frame, so it can't swing past the centre: at
    /// 0.02 s, 0.08 against 0.06.
    /// </summary>
    private void SteerByCommands()
    {
        var step = Clock.Delta;
        if (mCommandLeft && !mCommandRight)
            mSteer = MathF.Max(-1, mSteer - step * (mSteer > 0 ? SteerRateThroughCentre : SteerRate));
        else if (mCommandRight && !mCommandLeft)
            mSteer = MathF.Min(1, mSteer + step * (mSteer < 0 ? SteerRateThroughCentre : SteerRate));
        else if (!mCommandLeft)
            mSteer = MathF.Abs(mSteer) < 4 * step ? 0 : mSteer - MathF.Sign(mSteer) * SteerReturnRate * step;
    }

    private void TurnSteeringWheel()
    {
        if (!SteeringWheel.Exists()) return;
        var goal = mSteer * 5 * SteeringAngleFactor + mSteerWheelOffset;
        // Goes a tenth of the remaining way per call, which softens the jumps of
        // mSteerWheelOffset.
        mSteerOldAngleLerped = Maths.Lerp(mSteerOldAngleLerped, goal, 0.1f);
        SteeringWheel.LocalRotation = m_SteeringWheelRest * Maths.Euler(0, 0, -mSteerOldAngleLerped);
    }

    /// <summary>Keeps the commands of this frame for whoever asks later, and waits for those of the next one.</summary>
    private void EndCommands()
    {
        (IsCommandLeft, IsCommandRight, IsCommandBack, IsCommandStop, IsCommandNitro) =
            (mCommandLeft, mCommandRight, mCommandBrake, mCommandStop, mCommandNitro);
        mCommandThrottle = mCommandLeft = mCommandRight = mCommandBrake = mCommandNitro = mCommandStop = false;
    }
}
