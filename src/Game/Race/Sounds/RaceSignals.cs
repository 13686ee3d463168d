using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Progression;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Race.Sounds;

/// <summary>Sounds for points and counts, so that the player needn't look at the display.</summary>
public sealed class RaceSignals : Component
{
    /// <summary>Points from which the end of a combo is worth a tone.</summary>
    private const int LeastRewardedCombo = 30;

    /// <summary>The first tone's place in the scale, half an octave below that of the recording, which soon became shrill.</summary>
    private const int LowestStep = -2;

    /// <summary>Two octaves above the first: beyond them tones only hurt.</summary>
    private const int HighestStep = LowestStep + 9;

    private SoundSource m_Source = null!;
    private int m_SecondToStart;
    private int m_OpposingLaneSecond;
    private int m_SecondToFailure;

    [NotTemplateData]
    public GameManager Race { get; set; } = null!;

    protected override void OnCreated()
    {
        // A tone that has begun ends under a pause, instead of going on after it.
        m_Source = Object.Add<SoundSource>(source => source.IgnoresPause = true);
        Race.OverTook += _ => Climb(Race.CurrentCombo, pitch: 1, volume: 1);
        Race.ComboFinished += () =>
        {
            // Not if a crash or the finish has ended it: a crash counts as the first overtake of the next combo.
            if (Race is { IsRunning: true, CurrentCombo: > 1 } && Race.TotalCurrentComboScore >= LeastRewardedCombo) Play("Reward");
        };
        Race.CheckpointPassed += _ => Play("Reward");
        Race.TimePickupCollected += _ => Play("Reward");
        MissionManager.Instance.OnMissionBecameClaimable += SoundMission;
    }

    protected override void OnDestroyed() => MissionManager.Instance.OnMissionBecameClaimable -= SoundMission;

    protected override void OnFrame()
    {
        CountDown();
        CountOpposingLane();
        CountLastSeconds();
    }

    /// <summary>At the end of a race only the fanfare is heard: a lost one is no moment for bells.</summary>
    private void SoundMission(IMission mission)
    {
        if (Race.IsRunning) SoundManager.Instance.PlayGoldSound();
    }

    private void CountDown()
    {
        if (!Race.CountdownStarted) return;
        var second = Math.Max(0, (int)MathF.Ceiling(Race.SecondsToStart));
        if (second == m_SecondToStart) return;
        m_SecondToStart = second;
        Play(second > 0 ? "Ready" : "Go");
    }

    /// <summary>Each second against the traffic is a tone, lower than those of a combo.</summary>
    private void CountOpposingLane()
    {
        var second = (int)Race.OpposingLaneDuration;
        if (second > m_OpposingLaneSecond) Climb(second, pitch: 0.5f, volume: 0.6f);
        m_OpposingLaneSecond = second;
    }

    /// <summary>The last seconds of a challenge are also heard, since few players look at the clock then.</summary>
    private void CountLastSeconds()
    {
        var second = GameManager.IsChallenge && Race.TimeRemaining < TimeAlarm.Seconds ? (int)MathF.Ceiling(Race.TimeRemaining) : -1;
        // Each overtake may add some time.
        if (second > 0 && second < m_SecondToFailure) Play("Ready");
        else if (second == 0 && m_SecondToFailure > 0) Play("Go", pitch: 0.5f);
        m_SecondToFailure = second < 0 ? int.MaxValue : second;
    }

    private void Climb(int count, float pitch, float volume) =>
        Play("Combo", volume, pitch * PentatonicScale.Pitch(Math.Clamp(LowestStep + count - 1, LowestStep, HighestStep)));

    private void Play(string name, float volume = 1, float pitch = 1)
    {
        if (SettingsManager.Instance.SfxOn) m_Source.PlayOnce(PackLibrary.Load(RaceSounds.Pack)?.Sound(name), volume, pitch);
    }
}
