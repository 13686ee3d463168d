using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Interface;

/// <summary>Steers the car while a pointer holds it, and swings back to the middle when it is let go.</summary>
public abstract class SteeringGrip : Element
{
    private Tween? m_Return;

    protected SteeringGrip(TouchArea ground)
    {
        Ground = ground;
        ground.Pressed += Take;
        ground.Released += LetGo;
    }

    /// <summary>Where a pointer is followed.</summary>
    public TouchArea Ground { get; }

    public bool IsHeld { get; private set; }

    public void Steer(GameCar car)
    {
        if (!Shown || !IsHeld || Ground.Position is not { } position) return;
        car.Steer = Math.Clamp((Follow(Ground.ToLocal(position)) - 0.5f) * 2, -1, 1);
    }

    public void Take()
    {
        IsHeld = true;
        Tint(Palette.Cyan);
        if (m_Return == null) return;
        // The end of the animation would reset the wheel while the player holds it.
        m_Return.Kill();
        m_Return = null;
        CenterSteering();
    }

    public void LetGo()
    {
        IsHeld = false;
        Tint(Color.White);
        m_Return?.Kill();
        m_Return = SwingBack(Pedal.PressTime).OnCompleted(CenterSteering);
    }

    /// <summary>Moves to where it is held.</summary>
    /// <returns>0 for fully left to 1 for fully right.</returns>
    protected abstract float Follow(Vector2 way);

    protected abstract void Tint(Color color);

    protected abstract Tween SwingBack(float seconds);

    private static void CenterSteering()
    {
        if (GameManager.Instance?.UserCar is { } car) car.Steer = 0;
    }
}
