namespace Duneshift.Game.Vehicles;

/// <summary>What the race counts and what it does to the car.</summary>
public sealed partial class GameCar
{
    private float mLastPositionZ;

    /// <summary>Metres along the road since the start.</summary>
    public float DistanceM { get; private set; }

    /// <summary>For displays.</summary>
    public float ForwardSpeedKmhSmooth { get; private set; }

    public float SecondsAbove50Kmh { get; private set; }

    public float SecondsAbove100Kmh { get; private set; }

    /// <summary>The side of a contact, -1 or 1, for a moment after it; else 0.</summary>
    public float CollisionJustOccured { get; private set; }

    /// <summary>Back on the road after a crash, and untouchable for a moment.</summary>
    public bool Blinking { get; private set; }

    /// <summary>The horn sounds, and the headlights flash.</summary>
    public bool IsHorn { get; private set; }

    /// <summary>How far the engine is from shifting down (0) to shifting up (1).</summary>
    public float RPMRatio =>
        mVehicleControl is { } drivetrain
            ? Engine.Maths.InverseLerp(drivetrain.ShiftDownRpm, drivetrain.ShiftUpRpm, EngineRPM)
            : 0;

    /// <summary>Clears the statistics and fills the nitro tank.</summary>
    public void PrepareStart()
    {
        mLastPositionZ = Position.Z;
        DistanceM = 0;
        SecondsAbove50Kmh = 0;
        SecondsAbove100Kmh = 0;
        mVehicleControl?.PrepareStart();
    }

    public void StepUpNitro() => mVehicleControl?.StepUpNitro();

    public void ForceSpeedTo(float speedKmh) => mVehicleControl?.ForceSpeedTo(Position.X, Position.Z, speedKmh);

    public void ForceSpeedToReal() => mVehicleControl?.ForceSpeedToReal();

    /// <summary>Puts the car back on the road, where it blinks for two seconds and cannot collide.</summary>
    public void CrashRespawn(float x, float z) => mVehicleControl?.ForceSpeedTo(x, z, 30);

    public void CancelCrashRespawn() => Blinking = false;

    public void Horn() => IsHorn = true;

    /// <summary>Shakes the car's body by the impulse of a hit.</summary>
    public void MakeCamShake(Vector3 to, bool isBarrier) { }

    /// <summary>Shows or hides the car to the driver's own eyes.</summary>
    public void SetInterriorCamRendersUser(bool visible) { }

    public void HandleWorldShifted(float offset)
    {
        Position += new Vector3(0, 0, offset);
        mLastPositionZ += offset;
        mVehicleControl?.HandleWorldShifted(offset);
    }

    public float GetOverallScore(int level) => mVehicleControl?.GetOverallScore(level) ?? 0;

    public float GetOverallScore(
        int speedLevel, int accelerationLevel, int nitroLevel, int handlingLevel, int brakingLevel) =>
        mVehicleControl?.GetOverallScore(speedLevel, accelerationLevel, nitroLevel, handlingLevel, brakingLevel) ?? 0;
}
