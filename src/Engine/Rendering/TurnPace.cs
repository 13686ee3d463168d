using System.Diagnostics;
using Duneshift.Engine.Drawing;

namespace Duneshift.Engine.Rendering;

/// <summary>Notices when a device takes too long for the pictures of a room in which something moves.</summary>
internal sealed class TurnPace
{
    private const double SlowPicture = 1 / 40.0;

    /// <summary>So many more have to be slow than quick, for a single one may wait for a shader.</summary>
    private const int SlowPicturesToJudge = 6;

    private RoomLight? m_Room;
    private long m_Last;
    private int m_Slow;

    /// <summary>Stays so until the room is left, else the looks would swing to and fro.</summary>
    public bool IsSlow => m_Slow >= SlowPicturesToJudge;

    /// <summary>Another picture begins.</summary>
    /// <param name="room">Nothing where no room is.</param>
    /// <param name="rests">Nothing in it moves.</param>
    public void Note(RoomLight? room, bool rests)
    {
        var last = m_Last;
        m_Last = room == null || rests ? 0 : Stopwatch.GetTimestamp();
        if (m_Room != room) (m_Room, m_Slow) = (room, 0);
        else if (last != 0 && m_Last != 0 && !IsSlow) m_Slow = Math.Max(0, m_Slow + (Stopwatch.GetElapsedTime(last, m_Last).TotalSeconds > SlowPicture ? 1 : -1));
    }
}
