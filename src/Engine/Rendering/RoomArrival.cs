using System.Diagnostics;
using Duneshift.Engine.Drawing;
using Texture = Duneshift.Engine.Drawing.Texture;

namespace Duneshift.Engine.Rendering;

/// <summary>
/// Gets the pictures of another room ready while the window still shows the last one: reading and sending all of them at once would
/// hold the game still.
/// </summary>
internal sealed class RoomArrival(TextureStore textures)
{
    /// <summary>No more textures are sent with a picture that has taken this long for them.</summary>
    private static readonly TimeSpan m_SendTimePerPicture = TimeSpan.FromMilliseconds(4);

    private readonly Queue<Texture> m_Unsent = [];
    private RoomLight? m_Room;
    private Task m_Reading = Task.CompletedTask;

    /// <summary>Call it once per picture until it returns true. The room can be drawn then.</summary>
    public bool Prepare(RoomLight room)
    {
        if (m_Room != room) Begin(room);
        if (!m_Reading.IsCompleted) return false;
        var started = Stopwatch.GetTimestamp();
        while (m_Unsent.TryPeek(out var next) && Stopwatch.GetElapsedTime(started) < m_SendTimePerPicture)
            if (textures.Prepare(next)) m_Unsent.Dequeue();
        return m_Unsent.Count == 0;
    }

    private void Begin(RoomLight room)
    {
        m_Room = room;
        var unread = TextureStore.FindUnread(DrawList.Renderers);
        if (room.Panorama is { IsUnread: true, Uploaded: null } panorama) unread.Add(panorama);
        m_Unsent.Clear();
        foreach (var texture in unread) m_Unsent.Enqueue(texture);
        m_Reading = Task.Run(() => Parallel.ForEach(unread, texture => _ = texture.Pixels));
    }
}
