using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Backend;

/// <summary>
/// Keeps every result on the device until the services have answered it, so that no race is lost to a broken connection or
/// a crash.
/// </summary>
internal static class UnsentResults
{
    private const string FileName = "results.json";

    /// <summary>More than anybody races without a connection; the oldest go first.</summary>
    private const int Most = 200;

    private static readonly HashSet<string> m_UnderWay = [];
    private static List<UnsentResult>? m_Results;

    static UnsentResults() => HostReset.Register(() =>
    {
        m_Results = null;
        m_UnderWay.Clear();
    });

    private static List<UnsentResult> Results => m_Results ??= Load();

    public static void Add(UpdateScoreParams race, Action<UpdateScoreResult>? answered)
    {
        var result = new UnsentResult { PlayerId = OnlineServicePF.PlayFabId, Race = race, Answered = answered };
        Results.Add(result);
        if (Results.Count > Most) Results.RemoveAt(0);
        Save();
        Send(result);
    }

    /// <summary>After a login: what had to wait.</summary>
    public static void SendAll()
    {
        foreach (var result in Results.ToArray())
        {
            if (result.PlayerId == "" || result.PlayerId == OnlineServicePF.PlayFabId) Send(result);
        }
    }

    private static void Send(UnsentResult result)
    {
        if (!OnlineServicePF.IsLoggedIn() || !m_UnderWay.Add(result.RequestId)) return;
        OnlineServicePF.UpdateScoreWithTicket(result.Race, result.RequestId, result.Answered, isOver =>
        {
            m_UnderWay.Remove(result.RequestId);
            if (!isOver) return;
            Results.Remove(result);
            Save();
        });
    }

    private static List<UnsentResult> Load() => DataFolder.File(FileName) is { } path
        ? SafeFile.Read(path, bytes => JsonSerializer.Deserialize<List<UnsentResult>>(bytes, PackJson.Options) ?? [], () => [])
        : [];

    private static void Save()
    {
        if (DataFolder.File(FileName) is not { } path) return;
        try
        {
            SafeFile.Write(path, JsonSerializer.SerializeToUtf8Bytes(Results, PackJson.Options));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The race's result could not be kept on the device: {fault.Message}");
        }
    }
}
