/*
 * Holds unconfirmed progress per player in memory and mirrors it to one JSON file. The constructor
 * reads that file once; after that, Of answers from memory, while Keep and Forget change the map
 * and pass all players' entries to a background write. Without a path for the file, everything
 * stays in memory only.
 */
using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Progression;

/// <summary>
/// Stores progress that the services haven't confirmed yet on the device, so that it survives a lost connection or the end of the
/// program.
/// </summary>
internal sealed class KeptProgress
{
    private const string FileName = "missions.json";

    private readonly string? m_Path = DataFolder.File(FileName);
    private readonly Dictionary<string, List<MissionProgressionDto>> m_Players;

    public KeptProgress() => m_Players = m_Path == null ? [] : SafeFile.Read(m_Path, Parse, () => []);

    public IReadOnlyList<MissionProgressionDto> Of(string player) => m_Players.GetValueOrDefault(player) ?? [];

    public void Keep(string player, List<MissionProgressionDto> progress)
    {
        // An empty list removes the player's entry. If there was none, nothing has changed and the
        // write is skipped.
        if (progress.Count > 0) m_Players[player] = progress;
        else if (!m_Players.Remove(player)) return;
        Write(keepsPrevious: true);
    }

    /// <summary>Deletes the player's stored progress.</summary>
    public void Forget(string player)
    {
        m_Players.Remove(player);
        Write(keepsPrevious: false);
    }

    private void Write(bool keepsPrevious)
    {
        if (m_Path is not { } path) return;
        // The map is serialized before the call, so later changes to it can't alter the bytes
        // being written.
        BackgroundFiles.Write(path, JsonSerializer.SerializeToUtf8Bytes(m_Players, PackJson.Options),
            fault => Log.Error($"The missions' progress could not be kept on the device: {fault}"), keepsPrevious);
    }

    private static Dictionary<string, List<MissionProgressionDto>> Parse(byte[] content) =>
        JsonSerializer.Deserialize<Dictionary<string, List<MissionProgressionDto>>>(content, PackJson.Options) ?? [];
}
