using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>With automatic throttle, a press on the road ahead brakes; a sign follows the finger.</summary>
public sealed class BrakePad : TouchArea
{
    public BrakePad()
    {
        (Size, Y) = (new Vector2(900, 480), 60);
        Indicator = Add(new Image { Icon = Icons.Brake, Size = new Vector2(110), Color = Palette.Cyan, Shown = false });
        Pressed += Follow;
        Released += Follow;
    }

    public Element Indicator { get; }

    protected override void OnFrame() => Follow();

    private void Follow()
    {
        Indicator.Shown = Position != null;
        if (Position is { } position) Indicator.Position = ToLocal(position);
    }
}
