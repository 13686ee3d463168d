using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Storage;
using Duneshift.Game.Developers;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;
using Duneshift.Game.StartUp;

namespace Duneshift.Desktop;

/// <summary>The whole game, wired together in its window.</summary>
public sealed class DuneshiftGame : WindowHost
{
    /// <param name="server">The address of the services; without one the game has its own.</param>
    public DuneshiftGame(WindowOptions options, int? seed = null, Uri? server = null, string firstScene = StartScenes.Consent)
        : base(options, seed)
    {
        // Pictures and measurements start from a clean slate and leave the player's things alone.
        if (!options.IsOffScreen) DataFolder.Open();
        Quit += Registry.Save;
        ServiceConnection.Open(server, atOnce: options.IsOffScreen);

        StartScenes.Register();
        RaceScene.Register();
        GarageScene.Register();
        DeveloperKeys.Init();
        SceneLoader.Load(firstScene);
    }
}
