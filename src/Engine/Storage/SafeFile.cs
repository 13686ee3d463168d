using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>
/// Writes files so that a crash or a power cut can't leave them half-written: afterwards they have either the old content or the
/// new.
/// </summary>
public static class SafeFile
{
    /// <summary>
    /// How long to wait for whoever holds a file, such as a virus scanner or a backup. A file that can't be read may not be saved to in
    /// the whole run, so a late start is the lesser harm.
    /// </summary>
    private static readonly TimeSpan m_Patience = TimeSpan.FromSeconds(2);

    private const int MillisecondsBetweenTries = 50;

    /// <summary>Files that couldn't be read. What they hold isn't known, so it must not be replaced.</summary>
    private static readonly HashSet<string> m_Held = [];

    static SafeFile() => HostReset.Register(() =>
    {
        lock (m_Held) m_Held.Clear();
    });

    /// <param name="keepsPrevious">Keeps the old content in a second file, in case the disk damages the new one.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepsPrevious = true, UnixFileMode? mode = null)
    {
        if (IsHeld(path)) throw new IOException($"{path} couldn't be read before");
        // Two running games may share a folder, so each writes to its own temporary file.
        var unfinished = $"{path}.{Environment.ProcessId}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (mode != null && !OperatingSystem.IsWindows()) options.UnixCreateMode = mode;
        try
        {
            using var stream = new FileStream(unfinished, options);
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // If the disk is full, a part may have been written. It must not take the last free space.
            File.Delete(unfinished);
            throw;
        }

        Insist(() =>
        {
            if (keepsPrevious && File.Exists(path)) File.Replace(unfinished, path, Previous(path), ignoreMetadataErrors: true);
            else File.Move(unfinished, path, overwrite: true);
        });
        if (!keepsPrevious) Insist(() => File.Delete(Previous(path)));
    }

    /// <summary>
    /// Reads the file with <paramref name="parse"/>. If it is damaged, it is renamed and its previous version is read. The fallback
    /// is for when there is neither, or when they can't be read now.
    /// </summary>
    public static T Read<T>(string path, Func<byte[], T> parse, Func<T> fallback) => TryRead(path, parse, fallback, out var content) ? content : fallback();

    /// <summary>
    /// The same, but false if the file can't be read now: another program holds it, or it belongs to another user. That is no damage:
    /// it stays as it is, and isn't written either.
    /// </summary>
    public static bool TryRead<T>(string path, Func<byte[], T> parse, Func<T> fallback, [MaybeNullWhen(false)] out T content)
    {
        RemoveUnfinished(path);
        // It stays held until it is read: what still waits to be saved on another thread would replace it otherwise.
        var (isNews, isHeld) = (!IsHeld(path), false);
        var wait = Stopwatch.StartNew();
        foreach (var candidate in (string[])[path, Previous(path)])
        {
            if (!File.Exists(candidate)) continue;
            if (Open(candidate, isNews, wait) is not { } bytes)
            {
                isHeld = true;
                continue;
            }

            try
            {
                content = parse(bytes);
                Note(path, isHeld);
                return true;
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                Log.Warning($"{candidate} is damaged and was put aside as {PutAside(candidate)}: {fault.Message}");
            }
        }

        Note(path, isHeld);
        content = isHeld ? default : fallback();
        return !isHeld;
    }

    /// <summary>Whether the file couldn't be read at the last try. Its previous version may have been.</summary>
    public static bool IsHeld(string path)
    {
        lock (m_Held) return m_Held.Contains(path);
    }

    private static void Note(string path, bool isHeld)
    {
        lock (m_Held)
        {
            if (isHeld) m_Held.Add(path);
            else m_Held.Remove(path);
        }
    }

    /// <summary>Windows lets nobody replace or delete a file that another program reads.</summary>
    private static void Insist(Action change)
    {
        var wait = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                change();
                return;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException && wait.Elapsed < m_Patience)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    /// <summary>The content, or null if it can't be read now.</summary>
    /// <param name="isNews">False if that is known already, and neither worth a wait nor a warning.</param>
    /// <param name="wait">How long the player has waited for this file and its previous version.</param>
    private static byte[]? Open(string path, bool isNews, Stopwatch wait)
    {
        while (true)
        {
            try
            {
                return File.ReadAllBytes(path);
            }
            catch (IOException) when (isNews && wait.Elapsed < m_Patience)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                if (isNews) Log.Warning($"{path} can't be read now: {fault.Message}");
                return null;
            }
        }
    }

    /// <summary>Deletes temporary files of games that were killed while writing.</summary>
    private static void RemoveUnfinished(string path)
    {
        if (!Directory.Exists(Path.GetDirectoryName(path))) return;
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileName(path) + ".*.new"))
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > TimeSpan.FromMinutes(1)) File.Delete(file);
    }

    private static string Previous(string path) => path + ".previous";

    private static string PutAside(string path)
    {
        var aside = $"{path}.damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{path}.damaged{number}";
        File.Move(path, aside);
        return Path.GetFileName(aside);
    }
}
