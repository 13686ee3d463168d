using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race.Interface;

/// <summary>The needle of the multiplier game: the pedal moves it up, and it trembles at the end of the dial.</summary>
public sealed class MultiplierPanelIndicator
{
    private const float LeastTarget = 0.1f;
    private const float ShakeStart = 0.96f;
    private const float ShakeSpeed = 49.235f;
    private const float StartAngle = -138.75f;
    private const float EndAngle = 138;
    private const float ShakePeriod = 0.13f;
    private const float ShakeDip = 0.1f;

    private float m_Speed = LeastTarget;

    /// <summary>From left to right; each begins behind its share of the dial, and ends where the next one begins.</summary>
    public static IReadOnlyList<(double Above, int Multiplier)> Zones { get; } = [(0.139, 2), (0.496, 3), (0.608, 2), (0.736, 5), (0.8f, 2)];

    /// <summary>Where the needle stands, 0 to 1.</summary>
    public float SpeedTarget { get; private set; } = LeastTarget;

    /// <summary>Degrees clockwise from the top.</summary>
    public float Angle => AngleOf(SpeedTarget);

    private static float ShakenEnd => Maths.Lerp(ShakeStart, 1, (MathF.Sin((float)(Clock.Real * ShakeSpeed % MathF.Tau)) + 1) / 2);

    /// <summary>Degrees clockwise from the top of a share of the dial.</summary>
    public static float AngleOf(double share) => Maths.Lerp(StartAngle, EndAngle, (float)share);

    /// <summary>Moves the needle by one frame.</summary>
    public void Update(bool throttle)
    {
        var speed = Maths.Lerp(m_Speed, SpeedTarget, 0.07f);
        SpeedTarget -= speed - m_Speed;
        m_Speed = speed;
        SpeedTarget = throttle ? Maths.MoveTowards(SpeedTarget, ShakenEnd, 0.02f) : Maths.Lerp(SpeedTarget, LeastTarget, 0.05f);
        SpeedTarget = Maths.Clamp01(SpeedTarget);
        m_Speed = Maths.Clamp01(m_Speed);
    }

    /// <summary>The multiplier under the needle, 1 below the first zone, whose index is -1.</summary>
    public int GetMultiplier(out int index)
    {
        index = Zones.Count - 1;
        while (index >= 0 && SpeedTarget <= Zones[index].Above) index--;
        return index < 0 ? 1 : Zones[index].Multiplier;
    }

    /// <summary>How fast the engine sounds, 0 to 1.</summary>
    public float GetValue()
    {
        if (SpeedTarget < ShakeStart) return (SpeedTarget / ShakeStart * 0.8f - ShakeDip) / (1 - ShakeDip);
        var moment = (float)(Clock.Real % ShakePeriod);
        return ((moment > ShakePeriod * 0.75f ? ShakeDip : moment + ShakeStart) - ShakeDip) / (1 - ShakeDip);
    }

    /// <summary>Asks for the video that pays the coins beyond those already earned.</summary>
    public void OnPressed(int moneyToEarn, Action callIfSkipped) => AdManager.Instance.ShowRewardedVideo(
        RewardType.RaceMultiplier, moneyToEarn * (GetMultiplier(out _) - 1), callIfSkipped: callIfSkipped);
}
