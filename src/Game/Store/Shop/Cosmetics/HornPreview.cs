/*
 * Lets a horn be played and stopped, and draws its loudness as a row of bars that fill as it
 * plays. Setting Horn measures the sound once into m_Swell, which every draw then reads. While
 * playing, OnFrame derives the progress from the clock and resets the state when the sound has
 * ended. Clicks don't start anything here by themselves: the owner must call OnPlayButtonPressed.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Store;

/// <summary>Plays a horn, or stops it, and shows its volume curve with the progress.</summary>
public sealed class HornPreview : Pressable
{
    private const int Bars = 26;
    private const float BarWidth = 4;
    private const float ButtonRadius = 38;

    private float[] m_Swell = new float[Bars];
    private double m_Started;

    public HornPreview() => Usable = false;

    /// <summary>Null until the horn was downloaded.</summary>
    public HornInfo? Horn
    {
        get;
        set
        {
            // Each refresh of the page assigns the horn again; an unchanged one isn't measured
            // anew.
            if (field == value) return;
            field = value;
            Usable = value != null;
            m_Swell = Measure(value?.HornAudio);
            Touch();
        }
    }

    public bool IsPlaying { get; private set; }

    /// <summary>The progress while it plays, 0 to 1; null otherwise.</summary>
    private float? Heard { get; set => Change(ref field, value); }

    public void OnPlayButtonPressed()
    {
        // IsPlaying takes the result of the start, so a sound that didn't start leaves the preview
        // idle.
        if (IsPlaying) KillPlaying();
        else if (Horn != null) (IsPlaying, m_Started) = (SoundManager.Instance.PlayHornSound(Horn), Clock.Real);
    }

    public void KillPlaying()
    {
        // The horn sound is shared, so an idle preview must not stop the one that another preview
        // is playing.
        if (!IsPlaying) return;
        IsPlaying = false;
        Heard = null;
        SoundManager.Instance.StopHornSound();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        Heard = (float)(Clock.Real - m_Started) / Horn!.HornAudio.Seconds;
        // Comes after the progress is set, so that KillPlaying has the last word and Heard ends as
        // null.
        if (!SoundManager.Instance.IsAudioSourcePlaying()) KillPlaying();
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        var area = painter.Area;
        var center = new Vector2(ButtonRadius, area.Center.Y);
        var color = Heard != null ? Palette.Cyan : Usable ? Palette.Chalk : Palette.Ash;
        painter.Circle(center, ButtonRadius, color.WithAlpha(0.13f + 0.09f * Hover));
        if (IsFocused) painter.Arc(center, ButtonRadius - 1.5f, 0, 360, Palette.Orange, 3);
        painter.Icon(Heard != null ? Icons.Pause : Icons.Play, center, 38, color);
        var left = 2 * ButtonRadius + 20;
        var step = (area.Width - left - BarWidth) / (Bars - 1);
        for (var i = 0; i < Bars; i++)
        {
            var bar = Area.Around(
                new Vector2(left + i * step + BarWidth / 2, area.Center.Y), BarWidth, BarWidth + m_Swell[i] * (area.Height - BarWidth));
            // A bar lights up once the progress passes its middle, the first at 0.5 / 26, about
            // 0.02. While Heard is null the comparison is false and all bars stay pale.
            painter.Box(bar, Heard >= (i + 0.5f) / Bars ? Palette.Cyan : Palette.Chalk.WithAlpha(0.35f), BarWidth / 2);
        }

        painter.EndTransform();
    }

    /// <summary>The sound's volume over time, relative to its loudest part.</summary>
    private static float[] Measure(Sound? sound)
    {
        var swell = new float[Bars];
        if (sound == null) return swell;
        // Whole division leaves up to 25 samples at the end unmeasured: 44,100 samples make 26
        // parts of 1,696 and leave 4.
        var part = sound.Samples.Length / Bars;
        for (var i = 0; i < Bars; i++)
        {
            var sum = 0.0;
            foreach (var sample in sound.Samples.AsSpan(i * part, part)) sum += (double)sample * sample;
            // The root of the mean square, so negative and positive samples count alike.
            swell[i] = (float)Math.Sqrt(sum / part);
        }

        // The lower limit of 1 keeps a silent sound from being divided by zero.
        var loudest = Math.Max(1, swell.Max());
        return [.. swell.Select(loudness => loudness / loudest)];
    }
}
