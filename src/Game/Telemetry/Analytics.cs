using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Core;

namespace Duneshift.Game.Telemetry;

/// <summary>The one place through which the game reports what players do. Reports stay on the device, in an event log.</summary>
public sealed partial class Analytics : Component
{
    private const string FileName = "events.jsonl";

    private static Analytics? m_instance;

    static Analytics() => HostReset.Register(() => m_instance = null);

    public static Analytics Instance
    {
        get
        {
            if (m_instance.Exists()) return m_instance;
            var place = new SceneObject(nameof(Analytics));
            place.KeepAcrossLoads();
            return m_instance = place.Add<Analytics>();
        }
    }

    public void SendFunnelEvent(FunnelEvent step)
    {
        if (Registry.IsFunnelUser) Send($"funnel{(int)step}_{step}");
    }

    private static void Send(string name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        if (DataFolder.File(FileName) is not { } path) return;
        var report = new Dictionary<string, object>
        {
            ["event"] = name,
            ["time"] = DateTime.UtcNow,
            ["level"] = Registry.GantrelLevel,
        };
        foreach (var (key, value) in parameters) report[key] = value;
        try
        {
            File.AppendAllText(path, JsonSerializer.Serialize(report) + "\n");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event could not be logged: {fault.Message}");
        }
    }
}
