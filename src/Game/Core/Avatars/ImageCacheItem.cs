using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Core.Avatars;

/// <summary>A picture that was fetched.</summary>
public sealed class ImageCacheItem
{
    public required Texture Texture { get; init; }

    /// <summary>Seconds of real time since the program started.</summary>
    public double LastAccessTime { get; set; }

    public required string Url { get; init; }

    /// <summary>Whether the picture may be removed when it wasn't used for a while.</summary>
    public bool Expire { get; init; }
}
