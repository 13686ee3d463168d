using Duneshift.Engine.Time;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// Calculates how many frames of 1/60 s to run before a picture, from the time since the last one, and where the picture is between
/// the last two frames. A 60 Hz display gets one whole frame per picture; with any other display the game follows the clock.
/// </summary>
internal sealed class FramePacer
{
    /// <summary>
    /// After a stall, the game continues where it was instead of catching up, unless the player plays with others.
    /// </summary>
    public const int MostFramesAtOnce = 5;

    /// <summary>Ten seconds. After a longer absence, as when the computer sleeps, the other players have given up.</summary>
    private const int MostSharedFrames = 600;

    /// <summary>
    /// Share of the accumulated delay that is dropped with each picture. This tolerates displays that really have 59.9 Hz instead
    /// of 60, while at 61 Hz the delay grows until the display no longer counts as 60 Hz.
    /// </summary>
    private const double DroppedShare = 0.02;

    /// <summary>Normal variation in the timing of a display. This and the following values are in frames.</summary>
    private const double UsualVariation = 0.12;

    private const double LateWhenUnsynced = 0.5;

    private const double LateWhenSynced = 0.2;

    private const int SteadyPicturesWhenSynced = 30;

    private double m_Late;
    private int m_SteadyPictures;
    private bool m_IsSynced = true;

    /// <summary>Where the picture is between the last two frames: 0 at the older, 1 at the newer one.</summary>
    public double Share { get; private set; } = 1;

    /// <summary>Takes the seconds since the last call and returns the number of frames to run.</summary>
    public int Advance(double seconds)
    {
        var passed = Math.Min(seconds / Clock.ExactFrame, Clock.IsShared ? MostSharedFrames : MostFramesAtOnce);
        var wholeFrames = Math.Max(1, (int)Math.Round(passed));
        CheckDisplay(passed - wholeFrames);
        if (m_IsSynced)
        {
            Share = 1;
            return wholeFrames;
        }

        var place = Share + passed;
        var frames = (int)Math.Ceiling(place) - 1;
        Share = place - frames;
        return frames;
    }

    private void CheckDisplay(double late)
    {
        m_Late = Math.Clamp((m_Late + late) * (1 - DroppedShare), -1, 1);
        m_SteadyPictures = Math.Abs(late) < UsualVariation ? m_SteadyPictures + 1 : 0;
        if (Math.Abs(m_Late) > LateWhenUnsynced) m_IsSynced = false;
        else if (Math.Abs(m_Late) < LateWhenSynced && m_SteadyPictures >= SteadyPicturesWhenSynced) m_IsSynced = true;
    }
}
