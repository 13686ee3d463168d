namespace Duneshift.Engine.Hosting;

/// <summary>How the window opens.</summary>
public sealed record WindowOptions(string Title)
{
    public int Width { get; init; } = 1280;

    public int Height { get; init; } = 720;

    /// <summary>Draws without a display, for pictures and measurements.</summary>
    public bool IsOffScreen { get; init; }

    /// <summary>Runs by the clock as in front of a player. Other games off screen pass frames as fast as they can.</summary>
    public bool KeepsTime { get; init; }
}
