using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>A strip on the left that shows the whole race, from the start at the bottom to the flag, with everybody in it.</summary>
public sealed class RoadStrip : Element
{
    private const float Side = 60;

    /// <summary>Between the strip's foot and the start.</summary>
    private const float Foot = 47;

    private const float Length = 406;

    /// <summary>How far a car's marker can move to each side.</summary>
    private const float SideWay = 9;

    /// <summary>Half the road's width, in metres.</summary>
    private const float RoadHalf = 6;

    /// <summary>Space that is kept free for the score, even in low windows.</summary>
    private const float Above = 140;

    /// <summary>The same for the steering.</summary>
    private const float Below = 190;

    public RoadStrip()
    {
        (Dock, Size) = (Anchor.Left, new Vector2(64, 500));
        Children =
        [
            new Plate
            {
                Anchor = Anchor.Fill, IsGlass = true, Radius = 32,
                Children =
                [
                    new Image { Size = new Vector2(4, Length), Color = Palette.Chalk.WithAlpha(0.3f) },
                    new Image { Anchor = Anchor.Top, Y = -25, Size = new Vector2(28), Icon = Icons.Flag, Color = Palette.Chalk },
                ],
            },
        ];
    }

    /// <summary>The race is over, and the markers are moving out of the strip.</summary>
    public bool IsOver { get; private set; }

    public RadarPlayer AddRacer() => Add(new RadarPlayer { Anchor = Anchor.Bottom, Pivot = new Vector2(0.2f, 0.5f) });

    /// <param name="share">Of the way.</param>
    /// <param name="x">Across the road.</param>
    public static Vector2 PlaceOf(float share, float x = 0) =>
        new(SideWay * Math.Clamp(x / RoadHalf, -1, 1), Foot + Length * Maths.Clamp01(share));

    public void DriveOut()
    {
        IsOver = true;
        foreach (var racer in Children.OfType<RadarPlayer>()) racer.MoveBy(new Vector2(0, 40), 5).With(Ease.Linear);
    }

    protected override void OnArrange()
    {
        X = Side + AspectRatioHandler.Instance.GetNotchXDif();
        var height = Parent!.Height;
        var scale = MathF.Min(1, (height - Above - Below) / Size.Y);
        (Scale, Y) = (new Vector2(scale), MathF.Max(0, Below - (height - Size.Y * scale) / 2));
    }
}
