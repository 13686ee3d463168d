using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Resources;

/// <summary>The tables that come with the game, by name.</summary>
public static class DataAssets
{
    /// <summary>The table, or null if it is missing or damaged.</summary>
    public static T? Load<T>(string name, string pack = "catalogues") where T : class
    {
        if (PackLibrary.Load(pack) is not { } tables || !tables.Has($"{name}.json")) return null;
        try
        {
            return tables.Table<T>(name);
        }
        catch (Exception fault) when (fault is PackException or System.Text.Json.JsonException)
        {
            Log.Error($"The table {name} cannot be read: {fault.Message}");
            return null;
        }
    }
}
