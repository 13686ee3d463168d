using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Shows what its camera sees as a mirror does.</summary>
public sealed class InvertCamera : Component
{
    public bool FlipHorizontal;

    protected override void OnLateFrame()
    {
        if (Get<Camera>() is { } camera) camera.IsMirrored = FlipHorizontal;
    }
}
