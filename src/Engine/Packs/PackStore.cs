using System.Collections.Concurrent;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Packs;

/// <summary>Delivers on-demand packs at the speed of an ordinary connection and keeps them in the player's data folder.</summary>
public static class PackStore
{
    private const int UsualSpeed = 6_000_000;

    /// <summary>Bytes at the end of a pack that hold the checksums of all that is in it.</summary>
    private const int ListLength = 1 << 16;

    /// <summary>Packs that were delivered while no data folder is open. They are read from their original file.</summary>
    private static readonly HashSet<PackPlace> m_DeliveredForNow = [];

    /// <summary>Whether delivered files have the content that is offered. Comparing them takes too long for every frame.</summary>
    private static readonly ConcurrentDictionary<PackPlace, bool> m_AreCurrent = [];

    static PackStore() => HostReset.Register(() =>
    {
        BytesPerSecond = UsualSpeed;
        lock (m_DeliveredForNow) m_DeliveredForNow.Clear();
        m_AreCurrent.Clear();
    });

    public static int BytesPerSecond { get; set; } = UsualSpeed;

    /// <summary>
    /// The delivered file, or null. If its content differs from that of the offered file, it is from an older release and is ignored.
    /// </summary>
    internal static string? FindDelivered(PackPlace place)
    {
        if (Target(place) is not { } path)
            lock (m_DeliveredForNow) return m_DeliveredForNow.Contains(place) ? place.File : null;
        var delivered = new FileInfo(path);
        if (!delivered.Exists || delivered.Length != new FileInfo(place.File).Length) return null;
        return m_AreCurrent.GetOrAdd(place, _ => HasSameContent(path, place.File)) ? path : null;
    }

    /// <summary>Copies the pack into the data folder. It only gets its final name when it is complete.</summary>
    internal static async Task Fetch(PackPlace place, Action<float> progress, CancellationToken stop)
    {
        await using var source = File.OpenRead(place.File);
        if (Target(place) is not { } path)
        {
            await Copy(source, Stream.Null, progress, stop).ConfigureAwait(false);
            lock (m_DeliveredForNow) m_DeliveredForNow.Add(place);
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".part";
        try
        {
            await using (var target = File.Create(unfinished))
            {
                await Copy(source, target, progress, stop).ConfigureAwait(false);
                // Otherwise a power cut could leave a file of the right size with gaps in it.
                target.Flush(flushToDisk: true);
            }

            File.Move(unfinished, path, overwrite: true);
            m_AreCurrent[place] = true;
        }
        catch
        {
            // The next delivery starts over, and on a full disk the player's saved data needs the space.
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Deletes a damaged file, so that the pack can be delivered again.</summary>
    internal static void Forget(PackPlace place)
    {
        lock (m_DeliveredForNow) m_DeliveredForNow.Remove(place);
        m_AreCurrent.TryRemove(place, out _);
        if (Target(place) is not { } path) return;
        try
        {
            File.Delete(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The damaged {path} stays: {fault.Message}");
        }
    }

    /// <summary>For files of the same size. A new release often changes a single digit, which leaves the size as it was.</summary>
    private static bool HasSameContent(string path, string other)
    {
        try
        {
            return ReadList(path).AsSpan().SequenceEqual(ReadList(other));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be compared with what is offered: {fault.Message}");
            return false;
        }
    }

    private static byte[] ReadList(string path)
    {
        using var file = File.OpenRead(path);
        var list = new byte[Math.Min(file.Length, ListLength)];
        file.Seek(-list.Length, SeekOrigin.End);
        file.ReadExactly(list);
        return list;
    }

    private static async Task Copy(Stream source, Stream target, Action<float> progress, CancellationToken stop)
    {
        var portion = new byte[Math.Max(BytesPerSecond / 20, 1)];
        int read;
        while ((read = await source.ReadAsync(portion, stop).ConfigureAwait(false)) > 0)
        {
            await target.WriteAsync(portion.AsMemory(0, read), stop).ConfigureAwait(false);
            progress((float)source.Position / source.Length);
            await Task.Delay(TimeSpan.FromSeconds((double)read / BytesPerSecond), stop).ConfigureAwait(false);
        }
    }

    private static string? Target(PackPlace place) => DataFolder.File($"packs/{place.Name}{PackLibrary.Ending}");
}
