using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Garage;

/// <summary>Passes the player's input on the room behind the menus to the cameras and to the car.</summary>
public sealed class ViewControl(GarageManager garage, OrbitCamera orbit, CarTouch touch)
{
    /// <summary>The longest duration of a tap, and the least time after a turn of the camera.</summary>
    private const float TapSeconds = 0.5f;

    /// <summary>The least movement in inches that turns the camera; smaller ones are ignored.</summary>
    private const float TremblingHand = 0.05f;

    private const float ZoomPerWheelStep = 0.7f;
    private const float DegreesASecond = 110;
    private const float MetresASecond = 3;

    /// <summary>A fixed number of dots per inch for looking around, independent of the display.</summary>
    private const float DotsOfInch = 150;

    private PointerPress? m_Press;
    private Vector2 m_PreviousPos;
    private float? m_PinchDown;

    /// <summary>When the player last moved the camera, on the real clock.</summary>
    public double LastCameraControlTime { get; private set; } = -TapSeconds;

    public void Update(IngarageUI? ui)
    {
        if (ui is not { Shown: true }) return;
        if (ui.IsCarInFront && ui.GarageControl.Released is { } place) Tap(ui, place);
        var wheel = ui.GarageControl.TakeWheel();
        if (ui.GarageControl.Presses.Count > 1) Pinch(ui.GarageControl.Presses);
        else Drag(ui.GarageControl.Presses.Count > 0 ? ui.GarageControl.Presses[0] : null);
        if (wheel != 0) Approach(wheel * ZoomPerWheelStep);
        if (!ui.IsRoomInFront || Focus.IsTyping) return;
        // A new car's entrance takes the press.
        if (ui.IsCarInFront && !ui.CarEntrance.Shown && (Input.WasPressed(Key.E) || Input.WasPressed(Key.PadWest))) touch.Act();
        TakeKeys();
    }

    private void Tap(IngarageUI ui, Vector2 place)
    {
        if (Clock.Real - LastCameraControlTime <= TapSeconds || Clock.Real - ui.MouseOverGarageStartTime >= TapSeconds) return;
        var eye = garage.Cameras.Main;
        var direction = eye.DirectionThrough(place);
        if (touch.HandleRay(eye.Object.Position, direction) || garage.IsInsideCar()) return;
        // Ignore empty places: going there would end a flight to another garage.
        if (garage.UserGarage?.GetSlotByRay(eye.Object.Position, direction, garage.CurrentCarSlotIndex) is >= 0 and var slot
            && garage.UserGarageSlots[slot].Car != null)
        {
            SoundManager.Instance.PlayButtonClick();
            garage.GoToCarSlot(slot);
        }
    }

    private void Drag(PointerPress? press)
    {
        m_PinchDown = null;
        var isNew = press != m_Press;
        m_Press = press;
        if (press == null) return;
        if (isNew)
        {
            m_PreviousPos = press.Position;
            orbit.Grab();
            return;
        }

        var dx = (press.Position.X - m_PreviousPos.X) * DotsOfInch / Screen.DotsPerInch;
        m_PreviousPos = press.Position;
        if (garage.IsInCharacterCustomization) garage.RotateCharacterCustomization(dx);
        else if (garage.IsInsideCar()) garage.RotateCarInsideView(dx);
        else Turn((press.Position - press.Start) / Screen.DotsPerInch);
    }

    private void Turn(Vector2 inches)
    {
        orbit.Drag(inches with { Y = -inches.Y });
        if (inches.Length() > TremblingHand) LastCameraControlTime = Clock.Real;
    }

    private void Pinch(IReadOnlyList<PointerPress> fingers)
    {
        LastCameraControlTime = Clock.Real;
        // When one of two fingers is lifted, the other one starts a new drag.
        m_Press = null;
        var apart = Vector2.Distance(fingers[0].Position, fingers[1].Position) / Screen.DotsPerInch;
        if (m_PinchDown is { } down)
        {
            orbit.Pinch(apart - down);
            return;
        }

        m_PinchDown = apart;
        orbit.BeginPinch();
    }

    /// <summary>Handles the right stick and keys for the left hand, since the arrow keys are for the menus.</summary>
    private void TakeKeys()
    {
        var push = new Vector2(Held(Key.A) - Held(Key.D) - Input.Axis(PadAxis.RightX), Held(Key.W) - Held(Key.S) + Input.Axis(PadAxis.RightY));
        var nearer = Held(Key.PageUp) - Held(Key.PageDown) + Input.Axis(PadAxis.RightTrigger) - Input.Axis(PadAxis.LeftTrigger);
        if (MathF.Abs(nearer) > 0.1f) Approach(nearer * MetresASecond * Clock.RealDelta);
        if (push.Length() < 0.15f) return;
        if (garage.IsInCharacterCustomization) garage.RotateCharacterCustomization(push.X * DegreesASecond * Clock.RealDelta * 2);
        else if (garage.IsInsideCar()) garage.RotateCarInsideView(push.X * DegreesASecond * Clock.RealDelta * 4);
        else orbit.Turn(push * DegreesASecond * Clock.RealDelta);
    }

    /// <summary>Moves the camera nearer to the car, but not while another one looks out of the car or at the driver.</summary>
    private void Approach(float metres)
    {
        if (!garage.IsInsideCar() && !garage.IsInCharacterCustomization) orbit.Zoom(-metres);
    }

    private static float Held(Key key) => Input.IsDown(key) ? 1 : 0;
}
