using Duneshift.Engine.Hosting;

namespace Duneshift.Engine.Drawing;

/// <summary>
/// Shows the scene through a broken windscreen: each shard shifts the picture a little and has its own brightness.
/// </summary>
public static class BrokenPane
{
    /// <summary>The largest shift of the picture, as a share of the window's width.</summary>
    public const float MostBend = 0.04f;

    static BrokenPane() => HostReset.Register(() => Shards = null);

    /// <summary>
    /// The effect's texture, stretched over the window; null while the pane is intact. Red and green shift the picture to the right
    /// and down, blue is the light that the shard catches. 128 means no effect.
    /// </summary>
    public static Texture? Shards { get; set; }
}
