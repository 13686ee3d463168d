using Duneshift.Engine.Drawing;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Decides when a room rests, and when its kept picture has to be shown anew. Showing it copies the whole window, which
/// costs more than the small marks of the interface that pulse over it.
/// </summary>
internal sealed class RoomRest
{
    /// <summary>So long a room has to stand still before its resting picture begins.</summary>
    private const int PicturesBeforeRest = 8;

    /// <summary>Small changes wait for the next pulse, so many frames after the last one.</summary>
    private const int FramesToAPulse = 4;

    /// <summary>Somebody who breathes is drawn anew with every other pulse.</summary>
    private const int FramesToABreath = 2 * FramesToAPulse;

    /// <summary>Whoever turns his head would be seen to do so in steps.</summary>
    private const int FramesToAGesture = 2;

    /// <summary>Of the window: larger changes are panels, not marks that pulse or a button under the pointer.</summary>
    private const float LittleShare = 0.06f;

    private readonly Stillness m_Still = new();
    private readonly TurnPace m_Pace = new();
    private int m_Shown;
    private bool m_MustShow;

    /// <summary>The number of the next picture that becomes part of the resting one; below 0 while something moves.</summary>
    public int Sample { get; private set; }

    /// <summary>The resting picture is finished.</summary>
    public bool IsComplete => Sample >= RestingPicture.Samples;

    /// <summary>The window shows the finished picture.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Pictures of this room take too long while it turns.</summary>
    public bool TurnsSlowly => m_Pace.IsSlow;

    /// <summary>Has the kept picture shown once more though nothing has changed, since something else lay over the window.</summary>
    public void ShowAgain() => m_MustShow = true;

    /// <summary>Looks at the room before another picture is drawn.</summary>
    /// <param name="room">Nothing where the window shows none.</param>
    /// <param name="backdrop">What the interface darkens of it.</param>
    public void Look(RoomLight? room, Vector4 backdrop)
    {
        if (room == null)
        {
            Sample = -1;
        }
        else
        {
            m_Still.Look(backdrop, new Bounds(room.Lowest, room.Highest).Grow(1), allowsGestures: IsComplete);
            Sample = m_Still.Pictures - PicturesBeforeRest;
        }

        m_Pace.Note(room, rests: Sample >= 0);
        IsShown &= IsComplete;
    }

    /// <summary>Whether the finished picture has to be shown now.</summary>
    /// <param name="changed">How much of the window the interface has changed since, from 0 to 1.</param>
    /// <param name="stirring">Around those who stir on their spot, if it is time to draw them anew.</param>
    public bool IsDue(float changed, out Bounds stirring)
    {
        stirring = Bounds.Empty;
        var isNewPulse = IsNew(FramesToAPulse);
        var stirs = !m_Still.Stirring.IsEmpty && IsNew(m_Still.HasGestures ? FramesToAGesture : FramesToABreath);
        if (IsShown && !stirs && !m_MustShow && (changed <= 0 || (!isNewPulse && changed < LittleShare))) return false;
        (IsShown, m_MustShow, m_Shown) = (true, false, Clock.Frame);
        if (stirs) stirring = m_Still.TakeStirring();
        return true;
    }

    /// <summary>Whether another stretch of so many frames has begun since the window was last drawn.</summary>
    private bool IsNew(int frames) => Clock.Frame / frames != m_Shown / frames;
}
