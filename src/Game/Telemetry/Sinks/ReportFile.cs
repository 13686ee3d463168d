using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>
/// Reports of one kind, one line of JSON each, stored only in the player's data folder. They are written on another thread, and
/// only after the player has consented: until then they are kept in memory, and lost when the game is quit.
/// </summary>
internal sealed class ReportFile(string name) : IThreadPoolWorkItem
{
    /// <summary>The largest size of a file in bytes. A full file replaces the previous one.</summary>
    private const int Largest = 1 << 20;

    /// <summary>The most bytes that wait to be written; further reports are dropped.</summary>
    private const int LargestWait = 1 << 18;

    private const string Previous = ".previous";

    private static readonly Lock m_DiskGate = new();

    /// <summary>Incremented when a game ends, after which its files are no longer written.</summary>
    private static int m_GamesEnded;

    private readonly int m_Game = m_GamesEnded;
    private readonly Lock m_Gate = new();
    private readonly Utf8JsonWriter m_Json = new(
        Stream.Null, new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });

    private ArrayBufferWriter<byte> m_Filling = new(1 << 14);
    private ArrayBufferWriter<byte> m_Writing = new(1 << 14);
    private bool m_IsQueued;

    static ReportFile() => HostReset.Register(() =>
    {
        lock (m_DiskGate) m_GamesEnded++;
    });

    /// <summary>The id of the player whom the reports are about; empty before a login.</summary>
    public string User { get; set; } = "";

    private string? PathOnDisk => DataFolder.File("reports") is { } folder ? Path.Combine(folder, name + ".jsonl") : null;

    /// <param name="level">The player's level; null for kinds of reports without it.</param>
    public void Add(string report, int? level, ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        if (DataFolder.Path == null) return;
        lock (m_Gate)
        {
            if (m_Filling.WrittenCount > LargestWait) return;
            m_Json.Reset(m_Filling);
            m_Json.WriteStartObject();
            m_Json.WriteString("event", report);
            m_Json.WriteString("time", DateTime.UtcNow);
            if (User.Length > 0) m_Json.WriteString("user", User);
            if (level is { } reached) m_Json.WriteNumber("level", reached);
            if (parameters.Length > 0)
            {
                // Apart from the rest: some have a level or a time of their own.
                m_Json.WriteStartObject("parameters");
                foreach (var (key, value) in parameters) value.Write(m_Json, key);
                m_Json.WriteEndObject();
            }

            m_Json.WriteEndObject();
            m_Json.Flush();
            m_Filling.Write("\n"u8);
            if (m_IsQueued || !Registry.ConsentAccepted) return;
            m_IsQueued = true;
        }

        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Writes the waiting reports to the disk before the game ends.</summary>
    public void Flush()
    {
        if (Registry.ConsentAccepted) Execute();
    }

    /// <summary>Deletes all reports, both on the disk and waiting ones.</summary>
    public void Delete()
    {
        lock (m_DiskGate)
        {
            lock (m_Gate) m_Filling.ResetWrittenCount();
            // The folder doesn't exist before the first report.
            if (PathOnDisk is not { } path || !Directory.Exists(Path.GetDirectoryName(path))) return;
            IgnoreFaults(() => File.Delete(path));
            IgnoreFaults(() => File.Delete(path + Previous));
        }
    }

    public void Execute()
    {
        lock (m_DiskGate)
        {
            if (m_Game != m_GamesEnded) return;
            lock (m_Gate)
            {
                (m_Filling, m_Writing, m_IsQueued) = (m_Writing, m_Filling, false);
            }

            IgnoreFaults(() => Append(m_Writing.WrittenSpan));
            m_Writing.ResetWrittenCount();
        }
    }

    private static void IgnoreFaults(Action write)
    {
        try
        {
            write();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Another program may hold the file. Reports aren't important enough to disturb the player.
        }
    }

    private void Append(ReadOnlySpan<byte> lines)
    {
        if (lines.IsEmpty || PathOnDisk is not { } path) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var file = new FileInfo(path);
        if (file.Exists && file.Length + lines.Length > Largest) File.Move(path, path + Previous, overwrite: true);
        File.AppendAllBytes(path, lines);
    }
}
