using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Progression;

/// <summary>
/// Keeps on the device what the services have not confirmed of a player's progress, so that neither a broken connection nor
/// the end of the program costs any of it. The disk is waited for elsewhere: races must not falter.
/// </summary>
internal sealed class KeptProgress
{
    private const string FileName = "missions.json";

    private static Task m_Writing = Task.CompletedTask;

    private readonly string? m_Path = DataFolder.File(FileName);
    private readonly Dictionary<string, List<MissionProgressionDto>> m_Players;

    /// <summary>A game that has just ended in this process may still be writing.</summary>
    static KeptProgress() => HostReset.Register(Finish);

    public KeptProgress() => m_Players = m_Path == null ? [] : SafeFile.Read(m_Path, Parse, () => []);

    public static void Finish() => m_Writing.Wait();

    public IReadOnlyList<MissionProgressionDto> Of(string player) => m_Players.GetValueOrDefault(player) ?? [];

    public void Keep(string player, List<MissionProgressionDto> progress)
    {
        if (progress.Count > 0) m_Players[player] = progress;
        else if (!m_Players.Remove(player)) return;
        if (m_Path is not { } path) return;
        var content = JsonSerializer.SerializeToUtf8Bytes(m_Players, PackJson.Options);
        m_Writing = m_Writing.ContinueWith(_ => Write(path, content), TaskScheduler.Default);
    }

    private static Dictionary<string, List<MissionProgressionDto>> Parse(byte[] content) =>
        JsonSerializer.Deserialize<Dictionary<string, List<MissionProgressionDto>>>(content, PackJson.Options) ?? [];

    private static void Write(string path, byte[] content)
    {
        try
        {
            SafeFile.Write(path, content);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The missions' progress could not be kept on the device: {fault.Message}");
        }
    }
}
