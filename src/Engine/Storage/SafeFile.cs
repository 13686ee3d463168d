namespace Duneshift.Engine.Storage;

/// <summary>Files that a crash or a power cut cannot leave half-written: a reader finds the old content or the new one.</summary>
public static class SafeFile
{
    /// <param name="keepsPrevious">Leaves the old content beside the new one, in case the disk damages the file.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepsPrevious = true, UnixFileMode? mode = null)
    {
        // Two games may share a folder; each finishes a file of its own before it takes the old one's place.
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
            // On a full disk, what had room would stay and take the last of it.
            File.Delete(unfinished);
            throw;
        }

        if (keepsPrevious && File.Exists(path))
        {
            File.Replace(unfinished, path, Previous(path), ignoreMetadataErrors: true);
            return;
        }

        File.Move(unfinished, path, overwrite: true);
        File.Delete(Previous(path));
    }

    /// <summary>
    /// Reads the file with <paramref name="parse"/>. A damaged one is put aside, never overwritten, and the content before
    /// it serves; the fallback is for a file that never was.
    /// </summary>
    public static T Read<T>(string path, Func<byte[], T> parse, Func<T> fallback)
    {
        RemoveUnfinished(path);
        foreach (var candidate in (string[])[path, Previous(path)])
        {
            if (!File.Exists(candidate)) continue;
            try
            {
                return parse(File.ReadAllBytes(candidate));
            }
            catch (Exception fault) when (fault is not OutOfMemoryException)
            {
                Log.Warning($"{candidate} is damaged and was put aside as {PutAside(candidate)}: {fault.Message}");
            }
        }

        return fallback();
    }

    /// <summary>Clears away what games left that were killed while writing.</summary>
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
