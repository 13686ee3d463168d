using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Garage;

/// <summary>
/// Darkens a room that was left until the next one appears. On slow computers its car would stand below the next car's name and price.
/// </summary>
public sealed class LeftRoomShade : Image
{
    private const float Seconds = 0.2f;

    public LeftRoomShade() => (Anchor, Color, Alpha) = (Anchor.Fill, Palette.Ink, 0);

    protected override void OnFrame() => Alpha = Screen.ShowsLeftRoom ? MathF.Min(1, Alpha + Clock.RealDelta / Seconds) : 0;
}
