using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Configuration;

/// <summary>
/// The remote configuration: a value for each key, and the tag of the player's group. Only <see cref="Config"/> reads it.
/// </summary>
public static class RemoteConfiguration
{
    private static JsonObject m_Values = [];

    static RemoteConfiguration() => HostReset.Register(() => (m_Values, Tag, IsLoaded, Loaded) = ([], "", false, null));

    /// <summary>Raised each time a document arrived.</summary>
    public static event Action? Loaded;

    public static bool IsLoaded { get; private set; }

    public static string Tag { get; private set; } = "";

    internal static void Receive(GetRemoteConfigurationReply document)
    {
        (m_Values, Tag, IsLoaded) = (document.Values, document.Tag, true);
        Loaded?.Invoke();
    }

    public static string? GetText(string key) => m_Values[key].AsText();

    public static int? GetInt(string key) => m_Values[key].AsInt();

    public static float? GetFloat(string key) => m_Values[key].AsFloat();
}
