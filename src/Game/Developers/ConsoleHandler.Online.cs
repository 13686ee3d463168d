/*
 * Forwards each property to a static one of the multiplayer manager, the game manager or the lag
 * simulator, and keeps no values itself. Given to CommandList, a name alone prints the value, and
 * text after it is converted and set first.
 */
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Game.Developers;

/// <summary>The console's values for online races.</summary>
public static partial class ConsoleHandler
{
    public static int SelectedRoom { get => MultiplayerManager.SelectedRoom; set => MultiplayerManager.SelectedRoom = value; }

    /// <summary>
    /// May contain spaces, but can't be emptied from the console, since a name without text only
    /// shows the value.
    /// </summary>
    public static string DebugRoomName { get => MultiplayerManager.DebugRoomName; set => MultiplayerManager.DebugRoomName = value; }

    public static int OverrideBotFallbackSeconds
    {
        get => MultiplayerManager.OverrideBotFallbackSeconds;
        set => MultiplayerManager.OverrideBotFallbackSeconds = value;
    }

    /// <summary>
    /// Without a setter, any text after the name is ignored and the value just printed.
    /// </summary>
    public static int BotFallbackSeconds => MultiplayerManager.BotFallbackSeconds;

    public static int BotFallbackSecondsFromConfig => MultiplayerManager.BotFallbackSecondsFromConfig;

    public static UseConfigType OverrideBetSystemActive
    {
        get => MultiplayerManager.OverrideBetSystemActive;
        set => MultiplayerManager.OverrideBetSystemActive = value;
    }

    public static bool IsBetSystemActive => MultiplayerManager.IsBetSystemActive;

    public static bool IsBetSystemActiveFromConfig => MultiplayerManager.IsBetSystemActiveFromConfig;

    /// <summary>
    /// An undefined number is refused before the setter runs.
    /// </summary>
    public static MultiplayerConnectionType MultiplayerConnection
    {
        get => GameManager.MultiplayerConnection;
        set => GameManager.MultiplayerConnection = value;
    }

    public static bool LagSimulatorVisible { get => LagSimulator.Visible; set => LagSimulator.Visible = value; }
}
