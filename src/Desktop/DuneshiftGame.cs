using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Desktop;

/// <summary>The whole game, wired together in its window.</summary>
public sealed class DuneshiftGame : WindowHost
{
    public DuneshiftGame(WindowOptions options, int? seed = null) : base(options, seed)
    {
        SceneLoader.Register("road", TestRoad.Build);
        SceneLoader.Load("road");
    }
}
