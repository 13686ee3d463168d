using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Developers;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.Social;
using Duneshift.Game.StartUp;

namespace Duneshift.Desktop;

/// <summary>The whole game, wired together in its window.</summary>
public sealed class DuneshiftGame : WindowHost
{
    /// <summary>Packs without which the game can't show texts or start races.</summary>
    private static readonly string[] m_NeededPacks = ["texts", "catalogues"];

    /// <param name="server">The address of the services; without one the game has its own.</param>
    public DuneshiftGame(WindowOptions options, int? seed = null, Uri? server = null, string firstScene = StartScenes.Consent)
        : base(options, seed)
    {
        if (Array.Find(m_NeededPacks, name => PackLibrary.Load(name) == null) is { } missing)
            throw new HostException($"The game's content is damaged: {PackLibrary.Folder} has no usable {missing}. Remove that folder and install the game anew.");

        // Pictures and measurements start without stored data, and don't change that of the player.
        if (!options.IsOffScreen) DataFolder.Open();
        Quit += Registry.Save;
        ServiceConnection.Open(server, atOnce: options is { IsOffScreen: true, KeepsTime: false });

        StartScenes.Register();
        RaceScene.Register();
        GarageScene.Register();
        DeveloperKeys.Init();
        SceneLoader.Load(firstScene);
        DeepLinkManager.ServerChosen += (next, link) =>
        {
            (NextServer, NextLink) = (next, link);
            RequestQuit();
        };
    }

    /// <summary>The server on which to restart the game; null to end it.</summary>
    public Uri? NextServer { get; private set; }

    /// <summary>The link that led to that server.</summary>
    public string? NextLink { get; private set; }

    /// <summary>Brings the window to the front and follows the link, if there is one. Can be called from any thread.</summary>
    public static void OpenLink(string link)
    {
        RequestWindow();
        Executer.Instance?.EnqueueToMainThread(() => DeepLinkManager.Instance.OnLinkActivated(link));
    }
}
