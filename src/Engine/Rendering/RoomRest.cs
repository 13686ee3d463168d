using Duneshift.Engine.Drawing;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Decides when a room rests and when its stored picture must be shown again. Showing it copies the whole window, which costs more
/// than drawing the small pulsing marks of the interface.
/// </summary>
internal sealed class RoomRest
{
    /// <summary>A room must be still for this many pictures before the resting picture starts.</summary>
    private const int PicturesBeforeRest = 8;

    /// <summary>Small changes of the interface are only shown every few frames.</summary>
    private const int FramesPerUpdate = 4;

    /// <summary>People who only breathe are redrawn at half of that rate.</summary>
    private const int FramesPerBreathUpdate = 2 * FramesPerUpdate;

    /// <summary>People who turn their heads are redrawn more often, because otherwise the movement would look jerky.</summary>
    private const int FramesPerGestureUpdate = 2;

    /// <summary>As a share of the window. Larger changes are panels, not just pulsing marks or a hovered button.</summary>
    private const float LittleShare = 0.06f;

    private readonly Stillness m_Still = new();
    private readonly TurnPace m_Pace = new();
    private int m_Shown;
    private bool m_MustShow;

    /// <summary>The number of the next sample for the resting picture, or negative while something moves.</summary>
    public int Sample { get; private set; }

    /// <summary>True when the resting picture is finished.</summary>
    public bool IsComplete => Sample >= RestingPicture.Samples;

    /// <summary>True while the window shows the finished picture.</summary>
    public bool IsShown { get; private set; }

    /// <summary>True if this device is too slow to draw this room while it turns.</summary>
    public bool TurnsSlowly => m_Pace.IsSlow;

    /// <summary>Shows the stored picture again although nothing has changed, because something else covered the window.</summary>
    public void ShowAgain() => m_MustShow = true;

    /// <summary>Call it before drawing each picture.</summary>
    /// <param name="room">Null if the window shows no room.</param>
    /// <param name="backdrop">How the interface darkens the room.</param>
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

    /// <summary>Whether the finished picture must be shown now.</summary>
    /// <param name="changed">The share of the window in which the interface has changed, from 0 to 1.</param>
    /// <param name="stirring">The bounds of people who move slightly, if they must be redrawn now, or else empty.</param>
    public bool IsDue(float changed, out Bounds stirring)
    {
        stirring = Bounds.Empty;
        var isNewUpdate = IsNew(FramesPerUpdate);
        var stirs = !m_Still.Stirring.IsEmpty && IsNew(m_Still.HasGestures ? FramesPerGestureUpdate : FramesPerBreathUpdate);
        if (IsShown && !stirs && !m_MustShow && (changed <= 0 || (!isNewUpdate && changed < LittleShare))) return false;
        (IsShown, m_MustShow, m_Shown) = (true, false, Clock.Frame);
        if (stirs) stirring = m_Still.TakeStirring();
        return true;
    }

    /// <summary>Whether another interval of this many frames has begun since the window was last drawn.</summary>
    private bool IsNew(int frames) => Clock.Frame / frames != m_Shown / frames;
}
