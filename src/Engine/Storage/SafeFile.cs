namespace Duneshift.Engine.Storage;

/// <summary>
/// Writes files so that a crash or a power cut can't leave them half-written: afterwards they have either the old content or the
/// new.
/// </summary>
public static class SafeFile
{
    /// <param name="keepsPrevious">Keeps the old content in a second file, in case the disk damages the new one.</param>
    public static void Write(string path, ReadOnlySpan<byte> content, bool keepsPrevious = true, UnixFileMode? mode = null)
    {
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

        if (keepsPrevious && File.Exists(path))
        {
            File.Replace(unfinished, path, Previous(path), ignoreMetadataErrors: true);
            return;
        }

        File.Move(unfinished, path, overwrite: true);
        File.Delete(Previous(path));
    }

    /// <summary>
    /// Reads the file with <paramref name="parse"/>. If it is damaged, it is renamed and its previous version is read. The fallback
    /// is for when there is neither.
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
