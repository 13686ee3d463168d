using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Harness;

/// <summary>A game without a window that behaves as if it had one, which can be minimised and closed.</summary>
public sealed class UnseenWindow : GameHost
{
    public bool IsMinimised { private get; set; }

    /// <summary>Whether the game has asked for the player. The window stays minimised: not every desktop brings it back.</summary>
    public bool IsCalledBack => IsWanted || IsCalling;

    /// <summary>Runs a frame, or lets its time pass while the game is paused.</summary>
    public void Advance()
    {
        if (!PauseWhile(IsMinimised, Clock.FrameLength)) Step();
    }

    /// <summary>Ends the game like a player who closes the window.</summary>
    public static void Close() => EndProgram();
}
