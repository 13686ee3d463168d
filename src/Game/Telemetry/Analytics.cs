using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Storage;

namespace Duneshift.Game.Telemetry;

/// <summary>The one place through which the game reports what players do. Reports stay on the device, in an event log.</summary>
public sealed partial class Analytics : Manager<Analytics>
{
    private const string FileName = "events.jsonl";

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
