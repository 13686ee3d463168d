using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>A broken pane between the eye and the scene: each shard shows it from a little aside, in a light of its own.</summary>
public static class BrokenPane
{
    /// <summary>The farthest that a shard moves what is behind it, as a share of the window's width.</summary>
    public const float MostBend = 0.04f;

    static BrokenPane() => HostReset.Register(() => Shards = null);

    /// <summary>
    /// Stretched over the window, 128 being nothing: red and green say how far the view is moved to the right and down, blue
    /// how much light is caught. None while the pane is whole.
    /// </summary>
    public static Texture? Shards { get; set; }
}
