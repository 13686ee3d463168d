using System.Diagnostics;
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Detects whether a device is too slow to draw a room in which something moves.</summary>
internal sealed class TurnPace
{
    private const double SlowPicture = 1 / 40.0;

    /// <summary>
    /// There must be this many more slow pictures than quick ones, because a single one may just be waiting for a shader.
    /// </summary>
    private const int SlowPicturesToJudge = 6;

    private RoomLight? m_Room;
    private long m_Last;
    private int m_Slow;

    /// <summary>Stays true until the room is left. Otherwise the quality would keep changing.</summary>
    public bool IsSlow => m_Slow >= SlowPicturesToJudge;

    /// <summary>Call it before each picture.</summary>
    /// <param name="room">Null if no room is shown.</param>
    /// <param name="rests">True if nothing in the room moves.</param>
    public void Note(RoomLight? room, bool rests)
    {
        var last = m_Last;
        m_Last = room == null || rests ? 0 : Stopwatch.GetTimestamp();
        if (m_Room != room) (m_Room, m_Slow) = (room, 0);
        else if (last != 0 && m_Last != 0 && !IsSlow) m_Slow = Math.Max(0, m_Slow + (Stopwatch.GetElapsedTime(last, m_Last).TotalSeconds > SlowPicture ? 1 : -1));
    }
}
