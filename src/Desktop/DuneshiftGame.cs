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
    /// <summary>Packs without which no screen says anything, and no race can begin.</summary>
    private static readonly string[] m_NeededPacks = ["texts", "catalogues"];

    /// <param name="server">The address of the services; without one the game has its own.</param>
    public DuneshiftGame(WindowOptions options, int? seed = null, Uri? server = null, string firstScene = StartScenes.Consent)
        : base(options, seed)
    {
        if (Array.Find(m_NeededPacks, name => PackLibrary.Load(name) == null) is { } missing)
            throw new HostException($"The game's content is damaged: {PackLibrary.Folder} has no usable {missing}. Remove that folder and install the game anew.");

        // Pictures and measurements start from a clean slate and leave the player's things alone.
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

    /// <summary>Where the player goes on after this game, if anywhere.</summary>
    public Uri? NextServer { get; private set; }

    /// <summary>What called the player there.</summary>
    public string? NextLink { get; private set; }

    /// <summary>Comes forward and follows the link, if it is one; from any thread.</summary>
    public static void OpenLink(string link)
    {
        RequestWindow();
        Executer.Instance?.EnqueueToMainThread(() => DeepLinkManager.Instance.OnLinkActivated(link));
    }
}
