using System.Text.Json;
using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Storage;

/// <summary>Settings as texts by key. The next <see cref="Flush"/> writes all changes to the disk together.</summary>
public static class Preferences
{
    private const string FileName = "preferences.json";

    private static readonly JsonSerializerOptions m_Options = new() { WriteIndented = true };

    private static SortedDictionary<string, string>? m_Values;

    /// <summary>What the file's previous version held, if only that could be read at the start.</summary>
    private static SortedDictionary<string, string>? m_Previous;

    private static volatile bool m_Changed;

    static Preferences()
    {
        HostReset.Register(() => (m_Values, m_Previous, m_Changed) = (null, null, false));
    }

    private static SortedDictionary<string, string> Values => m_Values ??= Load();

    public static string GetText(string key) => Values.GetValueOrDefault(key, "");

    public static void Set(string key, string text)
    {
        if (Values.TryGetValue(key, out var old) && old == text) return;
        Values[key] = text;
        m_Changed = true;
    }

    public static void Delete(string key) => m_Changed |= Values.Remove(key);

    /// <summary>Deletes a value at once, including the copy in the file's previous version.</summary>
    public static void Erase(string key)
    {
        Delete(key);
        Write(keepsPrevious: false);
    }

    /// <inheritdoc cref="Erase"/>
    public static void DeleteAll()
    {
        Values.Clear();
        Write(keepsPrevious: false);
    }

    /// <summary>Writes any changes in the background. A failure is logged, and the next call tries again.</summary>
    public static void Flush()
    {
        if (m_Changed) Write(keepsPrevious: true);
    }

    private static void Write(bool keepsPrevious)
    {
        if (DataFolder.File(FileName) is not { } path) return;
        if (m_Previous != null) CatchUp(path, m_Previous);
        m_Changed = false;
        BackgroundFiles.Write(path, JsonSerializer.SerializeToUtf8Bytes(Values, m_Options), fault =>
        {
            m_Changed = true;
            Log.Error($"The settings could not be saved: {fault}");
        }, keepsPrevious);
    }

    /// <summary>
    /// Once the file can be read that somebody held at the start, adds the changes since then to what it holds. It couldn't be saved in the
    /// whole run otherwise.
    /// </summary>
    private static void CatchUp(string path, SortedDictionary<string, string> before)
    {
        var latest = Load();
        if (SafeFile.IsHeld(path))
        {
            m_Previous = before;
            return;
        }

        foreach (var key in before.Keys.Union(Values.Keys))
        {
            if (Values.GetValueOrDefault(key) is var text && text == before.GetValueOrDefault(key)) continue;
            if (text == null) latest.Remove(key);
            else latest[key] = text;
        }

        m_Values = latest;
    }

    private static SortedDictionary<string, string> Load()
    {
        if (DataFolder.File(FileName) is not { } path) return new SortedDictionary<string, string>(StringComparer.Ordinal);
        var isRead = SafeFile.TryRead(path, bytes => JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? [], () => [], out var stored);
        var values = new SortedDictionary<string, string>(stored ?? [], StringComparer.Ordinal);
        m_Previous = isRead && SafeFile.IsHeld(path) ? new(values, StringComparer.Ordinal) : null;
        return values;
    }
}
