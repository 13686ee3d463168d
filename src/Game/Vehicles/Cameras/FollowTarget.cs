/*
 * Takes the offset to the target once at the start, then moves its object each frame to keep that
 * offset, leaving the rotation alone.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Keeps its object at its initial offset from a target.</summary>
public sealed class FollowTarget : Component
{
    /// <summary>The main camera when none is set.</summary>
    public SceneObject? target;
    public bool enable;
    public Vector3 playerOffset;

    protected override void OnStarted()
    {
        if (target.Exists())
        {
            // An assigned target switches following on; with the main camera as fallback, the flag
            // keeps the value it was set to.
            enable = true;
        }
        else if (IRace.Current?.MainCamera is { } main)
        {
            target = main.Object;
        }
        else
        {
            Log.Error("FollowTarget needs a target to be assigned");
            enable = false;
            return;
        }

        // Points from the object to the target, hence the subtraction in OnFrame: 10 - 4 = 6, and
        // a target at 15 puts the object at 9.
        if (enable) playerOffset = target.Position - Object.Position;
    }

    protected override void OnFrame()
    {
        if (enable && target.Exists()) Object.Position = target.Position - playerOffset;
    }
}
