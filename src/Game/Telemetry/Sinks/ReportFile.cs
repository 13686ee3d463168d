using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>
/// Reports of one kind, a line of JSON each, in the player's own data folder and nowhere else. They are put to disk off
/// the game's thread, and only once the player has consented: before that they wait, and go with the game when it is quit.
/// </summary>
internal sealed class ReportFile(string name) : IThreadPoolWorkItem
{
    /// <summary>A full file takes the place of the one before it.</summary>
    private const int Largest = 1 << 20;

    /// <summary>More than this is lost if the disk doesn't follow.</summary>
    private const int LargestWait = 1 << 18;

    private const string Previous = ".previous";

    private static readonly Lock m_DiskGate = new();

    /// <summary>Grows when a game ends; its files are then written no more.</summary>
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

    /// <summary>Whom the reports are about; empty as long as nobody has logged in.</summary>
    public string User { get; set; } = "";

    private string? PathOnDisk => DataFolder.File("reports") is { } folder ? Path.Combine(folder, name + ".jsonl") : null;

    /// <param name="level">How far the player has come; not part of every kind of report.</param>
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
            foreach (var (key, value) in parameters) value.Write(m_Json, key);
            m_Json.WriteEndObject();
            m_Json.Flush();
            m_Filling.Write("\n"u8);
            if (m_IsQueued || !Registry.ConsentAccepted) return;
            m_IsQueued = true;
        }

        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Puts to disk what waits, before the game ends.</summary>
    public void Flush()
    {
        if (Registry.ConsentAccepted) Execute();
    }

    /// <summary>Leaves nothing of it, neither on the disk nor of what waits.</summary>
    public void Delete()
    {
        lock (m_DiskGate)
        {
            lock (m_Gate) m_Filling.ResetWrittenCount();
            // Without a report there isn't even the folder.
            if (PathOnDisk is not { } path || !Directory.Exists(Path.GetDirectoryName(path))) return;
            File.Delete(path);
            File.Delete(path + Previous);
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

            try
            {
                Append(m_Writing.WrittenSpan);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                // What players do is never worth disturbing them for.
            }

            m_Writing.ResetWrittenCount();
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
