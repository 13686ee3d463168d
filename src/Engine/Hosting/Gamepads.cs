using Duneshift.Engine.Controls;
using SDL;
using static SDL.SDL3;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// The connected gamepads. Only the one in the player's hand steers; pressing a button of another one takes that up.
/// </summary>
internal sealed unsafe class Gamepads
{
    /// <summary>What an axis may report while nobody touches it, since worn sticks and triggers are never quite still.</summary>
    private const float MostAtRest = 0.12f;

    private SDL_Gamepad* m_InHand;

    public void Take(in SDL_Event what)
    {
        switch (what.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                var added = SDL_OpenGamepad(what.gdevice.which);
                if (m_InHand == null) PickUp(added);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                var removed = SDL_GetGamepadFromID(what.gdevice.which);
                // Even if there is another one: a race must wait until the player has that in hand.
                if (removed == m_InHand) PickUp(null);
                SDL_CloseGamepad(removed);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
                if (!IsInHand(what.gbutton.which))
                {
                    // Some drivers show one gamepad as two, which report the same: its presses would count twice.
                    if (SDL_GetGamepadButton(m_InHand, (SDL_GamepadButton)what.gbutton.button)) break;
                    PickUp(SDL_GetGamepadFromID(what.gbutton.which));
                }

                WindowInput.Send(InputKind.KeyDown, KeyCodes.Of(what.gbutton.Button));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                WindowInput.Send(InputKind.KeyUp, KeyCodes.Of(what.gbutton.Button));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION when IsInHand(what.gaxis.which):
                MoveAxis(what.gaxis.Axis, what.gaxis.value / 32767f);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_SENSOR_UPDATE
                when what.gsensor.sensor == (int)SDL_SensorType.SDL_SENSOR_ACCEL && IsInHand(what.gsensor.which):
                // A sensor at rest feels the hand that holds it up, which is the opposite of its weight.
                Input.Tilt = -new Vector3(what.gsensor.data[0], what.gsensor.data[1], what.gsensor.data[2]) / SDL_STANDARD_GRAVITY;
                break;
        }
    }

    public void Rumble(float heavy, float light, float seconds)
    {
        if (m_InHand == null) return;
        SDL_RumbleGamepad(m_InHand, Strength(heavy), Strength(light), (uint)(seconds * 1000));

        static ushort Strength(float share) => (ushort)(Maths.Clamp01(share) * ushort.MaxValue);
    }

    private bool IsInHand(SDL_JoystickID id) => m_InHand != null && SDL_GetGamepadFromID(id) == m_InHand;

    private void PickUp(SDL_Gamepad* gamepad)
    {
        m_InHand = gamepad;
        Input.HasGamepad = gamepad != null;
        Input.Tilt = null;
        foreach (var axis in Enum.GetValues<PadAxis>()) Input.SetAxis(axis, 0);
        if (gamepad != null) SDL_SetGamepadSensorEnabled(gamepad, SDL_SensorType.SDL_SENSOR_ACCEL, true);
    }

    private static void MoveAxis(SDL_GamepadAxis axis, float value)
    {
        // The rest isn't stretched: the car ignores a tenth by itself, and together that would be almost a quarter of the way.
        if (MathF.Abs(value) < MostAtRest) value = 0;
        if (MathF.Abs(value) > 0.5f) SDL_HideCursor();
        switch (axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX: Input.SetAxis(PadAxis.LeftX, value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY: Input.SetAxis(PadAxis.LeftY, -value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX: Input.SetAxis(PadAxis.RightX, value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY: Input.SetAxis(PadAxis.RightY, -value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER: Input.SetAxis(PadAxis.LeftTrigger, value); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER: Input.SetAxis(PadAxis.RightTrigger, value); break;
        }
    }
}
