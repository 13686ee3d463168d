using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

/// <summary>
/// The positions of the driving controls for the player's settings. The display and its small preview share it.
/// </summary>
public readonly record struct ControlLayout
{
    /// <summary>Where nitro lies no lower, it leaves the left mirror free in every car and at every shape of window.</summary>
    private const float AboveMirror = 180;

    /// <summary>Where nitro lies no further left, it leaves the score free, beside which it stands in a wide window.</summary>
    private const float BesideScore = 340;

    public Anchor BrakeAnchor { get; private init; }

    public Vector2 Brake { get; private init; }

    public Vector2 Nitro { get; private init; }

    /// <summary>Nothing while the gear buttons are hidden and keep their place.</summary>
    public Vector2? Gear { get; private init; }

    public Vector2 Left { get; private init; }

    /// <summary>Beside the racers' speeds at the left edge.</summary>
    public Vector2 Wheel { get; private init; }

    public Anchor RightAnchor { get; private init; }

    public Vector2 Right { get; private init; }

    /// <summary>The layout for the current settings.</summary>
    public static ControlLayout Current
    {
        get
        {
            var settings = SettingsManager.Instance;
            var layout = For(
                settings.SteeringMode, settings.AutoThrottle, settings.AutoTransmission, AspectRatioHandler.Instance?.GetNotchXDif() ?? 0,
                GameManager.IsDuel || GameManager.IsChallenge || GameManager.IsTutorial);
            return layout with { Nitro = Vector2.Max(new Vector2(BesideScore, AboveMirror), layout.Nitro) };
        }
    }

    /// <param name="steering">How the player steers.</param>
    /// <param name="autoThrottle">The car accelerates by itself.</param>
    /// <param name="autoTransmission">The car shifts by itself, so that there are no gear buttons.</param>
    /// <param name="notch">Room that a camera cut-out takes at the left.</param>
    /// <param name="scored">1v1 races, challenges and the first race, whose radar stands at the left.</param>
    public static ControlLayout For(SteeringMode steering, bool autoThrottle, bool autoTransmission, float notch, bool scored)
    {
        var (nitro, gear) = steering == SteeringMode.Tilt || (steering == SteeringMode.Buttons && autoThrottle)
            ? PlaceBeside(autoTransmission, notch, scored)
            : PlaceAbove(steering == SteeringMode.Wheel, autoTransmission, notch, scored);
        var bottomRight = steering != SteeringMode.Tilt;
        return new ControlLayout
        {
            BrakeAnchor = bottomRight ? Anchor.BottomRight : Anchor.BottomLeft,
            Brake = bottomRight ? new Vector2(-512.5f, 88) : new Vector2(255, 88),
            Nitro = nitro,
            Gear = gear,
            Left = new Vector2(autoThrottle ? 220 : 187.3f, 110),
            Wheel = new Vector2(notch + 415, 196),
            RightAnchor = autoThrottle ? Anchor.BottomRight : Anchor.BottomLeft,
            Right = new Vector2(autoThrottle ? -220 : 473, 110),
        };
    }

    /// <summary>The steering control takes the lower left corner, so nitro stands above it.</summary>
    private static (Vector2 Nitro, Vector2? Gear) PlaceAbove(bool isWheel, bool autoTransmission, float notch, bool scored)
    {
        if (scored && !autoTransmission)
            return (new Vector2(notch + 494, isWheel ? 140 : 30), new Vector2(notch - 682, isWheel ? 120 : 0));
        var nitro = !isWheel ? new Vector2(340, 30) : autoTransmission ? new Vector2(320, 140) : new Vector2(notch + 360, 140);
        return (nitro, new Vector2(notch - 841, 32));
    }

    /// <summary>Nothing else stands at the left, so nitro moves outwards.</summary>
    private static (Vector2 Nitro, Vector2? Gear) PlaceBeside(bool autoTransmission, float notch, bool scored) =>
        (autoTransmission, scored) switch
        {
            (true, true) => (new Vector2(notch + 280, 40), null),
            (true, false) => (new Vector2(256, 58), null),
            (false, true) => (new Vector2(notch + 510, 58), new Vector2(notch - 682, 32)),
            (false, false) => (new Vector2(notch + 380.6f, 58), new Vector2(notch - 841, 32)),
        };
}
