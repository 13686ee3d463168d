namespace Duneshift.Engine.Hosting;

/// <summary>Settings for opening the window.</summary>
public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Draws without a display, for pictures and benchmarks.</summary>
    public bool IsOffScreen { get; init; }

    /// <summary>Runs in real time, as for a player. Otherwise, an off-screen game runs as fast as it can.</summary>
    public bool KeepsTime { get; init; }

    /// <summary>Draws the interface as a graphics card does, even without one, to test what players with a card see.</summary>
    public bool ExpectsCard { get; init; }
}
