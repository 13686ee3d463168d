/*
 * Copies FlipHorizontal to the camera on the same object in every late frame, so a change takes
 * effect without another call.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Mirrors the picture of its camera.</summary>
public sealed class InvertCamera : Component
{
    public bool FlipHorizontal;

    protected override void OnLateFrame()
    {
        if (Get<Camera>() is { } camera) camera.IsMirrored = FlipHorizontal;
    }
}
