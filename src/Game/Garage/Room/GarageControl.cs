using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Garage;

/// <summary>Receives the pointer's input for the room behind the menus.</summary>
public sealed class GarageControl : Element, IPressHandler, IWheelHandler
{
    private readonly List<PointerPress> m_Presses = [];
    private float m_Wheel;

    public GarageControl() => (Anchor, Shown, CatchesPointers) = (Anchor.Fill, true, true);

    /// <summary>The pointers that press on the room, in order.</summary>
    public IReadOnlyList<PointerPress> Presses => m_Presses;

    /// <summary>The position at which the last pointer was released, for one frame, in window pixels from the top left.</summary>
    public Vector2? Released { get; private set; }

    /// <summary>How far the wheel has turned since the last call.</summary>
    public float TakeWheel()
    {
        var turned = m_Wheel;
        m_Wheel = 0;
        return turned;
    }

    public void OnPressed(PointerPress press)
    {
        m_Presses.Add(press);
        if (IngarageUI.Instance is not { } ui || m_Presses.Count > 1) return;
        (ui.IsMouseOverGarage, ui.MouseOverGarageStartTime) = (true, Clock.Real);
    }

    public void OnReleased(PointerPress press)
    {
        m_Presses.Remove(press);
        if (IngarageUI.Instance is not { } ui || m_Presses.Count > 0) return;
        (ui.IsMouseOverGarage, ui.MouseOverGarageFinishTime, Released) = (false, Clock.Real, press.Position);
    }

    public void OnWheel(Vector2 turn) => m_Wheel += turn.Y;

    protected override void OnLateFrame() => Released = null;
}
