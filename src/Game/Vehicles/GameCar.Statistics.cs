using Duneshift.Engine;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles;

/// <summary>Statistics of a drive for the race, the missions and the displays.</summary>
public sealed partial class GameCar
{
    private readonly SpeedInterval m_Above50Kmh = new(50);
    private readonly SpeedInterval m_Above100Kmh = new(100);
    private float mLastPositionZ;
    private float m_SmoothSpeedVelocity;
    private bool m_SpeedTestLogged;

    /// <summary>Metres along the road since the start.</summary>
    public float DistanceM { get; private set; }

    /// <summary>The speed, smoothed for displays.</summary>
    public float ForwardSpeedKmhSmooth { get; private set; }

    public float SecondsAbove50Kmh => m_Above50Kmh.Seconds;

    public float SecondsAbove100Kmh => m_Above100Kmh.Seconds;

    /// <summary>The engine speed between the points for shifting down (0) and up (1).</summary>
    public float RPMRatio => VehicleControl is { } drivetrain
        ? Maths.InverseLerp(drivetrain.ShiftDownRpm, drivetrain.ShiftUpRpm, EngineRPM)
        : 0;

    /// <summary>Seconds since the start, until the finish.</summary>
    public float TotalTime => IRace.Current?.Time ?? 0;

    /// <summary>Clears the statistics and fills the nitro tank.</summary>
    public void PrepareStart()
    {
        mLastPositionZ = Position.Z;
        DistanceM = 0;
        m_Above50Kmh.Reset();
        m_Above100Kmh.Reset();
        mVehicleControl?.PrepareStart();
    }

    /// <summary>Adds nitro as the reward for an overtake.</summary>
    public void StepUpNitro() => VehicleControl?.StepUpNitro();

    public float GetOverallScore(int level) => VehicleControl?.GetOverallScore(level) ?? 0;

    public float GetOverallScore(
        int speedLevel, int accelerationLevel, int nitroLevel, int handlingLevel, int brakingLevel) =>
        VehicleControl?.GetOverallScore(speedLevel, accelerationLevel, nitroLevel, handlingLevel, brakingLevel) ?? 0;

    /// <summary>Before the start, the drivetrain already has the speed of the start, so show 0.</summary>
    private float ShownSpeedKmh => IRace.Current is { RaceState: EnRaceState.Preparing } ? 0 : ForwardSpeedKmh;

    private void MeasureWay()
    {
        DistanceM += MathF.Abs(Position.Z - mLastPositionZ);
        mLastPositionZ = Position.Z;
        ForwardSpeedKmhSmooth =
            Maths.SmoothDamp(ForwardSpeedKmhSmooth, ShownSpeedKmh, ref m_SmoothSpeedVelocity, 0.1f, Clock.Delta);
    }

    private void MeasureTimes()
    {
        if (IRace.Current is not { RaceState: EnRaceState.Running }) return;
        m_Above50Kmh.Update(ForwardSpeedKmh, (float)Clock.Now);
        m_Above100Kmh.Update(ForwardSpeedKmh, (float)Clock.Now);
        if (!RaceContext.SpeedTest || m_SpeedTestLogged || ForwardSpeedKmh < 100) return;
        m_SpeedTestLogged = true;
        Log.Info(FormattableString.Invariant($"0-100km/h for current model: {TotalTime:0.00} secs"));
    }

    private void CloseTimes()
    {
        m_Above50Kmh.Close((float)Clock.Now);
        m_Above100Kmh.Close((float)Clock.Now);
    }
}
