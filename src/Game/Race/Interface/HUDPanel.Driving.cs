using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Interface;

/// <summary>Turns what the player holds into the car's commands, each frame.</summary>
public sealed partial class HUDPanel
{
    private const float AxisDeadZone = 0.1f;

    /// <summary>Units to either side of the middle at which the stick steers fully.</summary>
    private const float StickReach = 280;

    private const float KnobWay = 460;

    /// <summary>Degrees to either side of its top at which the wheel steers fully.</summary>
    private const float WheelReach = 60;

    /// <summary>The controls step back while keys or a gamepad drive.</summary>
    private const float FadedControls = 0.62f;

    private readonly DrivingAxes m_Axes = new();
    private bool m_GasPressedFunnelSent;
    private bool m_SuperNitroActive;
    private DelayedCall? m_NitroLoopStart;

    private static bool IsRunning => Race?.RaceState == EnRaceState.Running;

    private void Drive()
    {
        m_Axes.Update();
        if (UserCar is not { } car) return;
        TakeAxes(car);
        if (SettingsManager.Instance.SteeringMode == SteeringMode.Tilt && Input.Tilt is { } tilt)
            car.Steer = Math.Clamp(6 * tilt.X, -1, 1);
        if (m_GasPressed || m_Axes.Vertical > AxisDeadZone || m_Axes.RightTrigger != 0) PressGas(car);
        if (m_BreakPressed) car.TakeInputBrake();
        BurnNitro(car);
        if (m_AutoThrottleBreakPressed) MoveIndicator();
        if (m_LeftPressed) car.TakeInputLeft();
        if (m_RightPressed) car.TakeInputRight();
        if (m_AnalogActive && m_AnalogDown) FollowStick(car);
        if (m_WheelActive && m_WheelDown) FollowWheel(car);
        FadeControls();
    }

    private void TakeAxes(GameCar car)
    {
        if (MathF.Abs(m_Axes.Horizontal) > AxisDeadZone) car.Steer = m_Axes.Horizontal;
        if (m_Axes.Vertical < -AxisDeadZone || m_Axes.LeftTrigger != 0) car.TakeInputBrake();
    }

    private void PressGas(GameCar car)
    {
        var lessons = IngameUI.TutorialPanel;
        if (lessons.HoldsThrottle) return;
        if (lessons is { Shown: true, GetTutorialType: TutorialType.Throttle }) lessons.ProgressTutorial();
        car.TakeInputThrottle();
        if (m_GasPressedFunnelSent) return;
        m_GasPressedFunnelSent = true;
        Analytics.Instance.SendFunnelEvent(FunnelEvent.gaspressed);
    }

    /// <summary>Nitro burns from one press until the tank is empty, the player presses again, or the race no longer runs.</summary>
    private void BurnNitro(GameCar car)
    {
        var burns = m_NitroPressed && car.NitroValue > 0 && IsRunning;
        NitroMain.IsBurning = burns && !m_SuperNitroActive;
        SuperNitroMain.IsBurning = burns && m_SuperNitroActive;
        if (!burns)
        {
            m_NitroPressed = false;
            StopNitroSounds();
            return;
        }

        car.TakeInputNitro();
        car.TakeInputThrottle();
        StartNitroSounds();
    }

    private void StartNitroSounds()
    {
        if (Race is not { NitroSoundLoop: { } loop, NitroSoundStart: { } start }) return;
        if (loop.IsPlaying || m_NitroLoopStart is { Pending: true } || !SettingsManager.Instance.SfxOn) return;
        start.Play();
        m_NitroLoopStart = Timers.After(1.5f, () => loop.Play(), this);
    }

    private void StopNitroSounds()
    {
        m_NitroLoopStart?.Cancel();
        if (Race is not { } race) return;
        Stop(race.NitroSoundStart);
        Stop(race.NitroSoundLoop);

        static void Stop(SoundSource? sound)
        {
            if (sound is { IsPlaying: true }) sound.Stop();
        }
    }

    private void FollowStick(GameCar car)
    {
        if (Analog.Position is not { } position) return;
        var share = Maths.InverseLerp(-StickReach, StickReach, IngameUI.GetMouseRectPosition(Analog, position).X);
        AnalogJoystick.Position = new Vector2((share - 0.5f) * KnobWay, 0);
        car.Steer = Math.Clamp((share - 0.5f) * 2, -1, 1);
    }

    private void FollowWheel(GameCar car)
    {
        if (Wheel.Position is not { } position) return;
        var way = IngameUI.GetMouseRectPosition(Wheel, position);
        // From the top, clockwise; what lies below is taken for the nearer side.
        var angle = 90 - MathF.Atan2(way.Y, way.X) * Maths.ToDegrees;
        if (angle is >= 180 and <= 270) angle -= 360;
        var share = Maths.InverseLerp(-WheelReach, WheelReach, angle);
        var turn = (share - 0.5f) * -2 * WheelReach;
        WheelImage.Rotation = WheelImage.Rotation with { Z = Maths.Lerp(WheelImage.Rotation.Z, turn, 0.2f) };
        car.Steer = Math.Clamp((share - 0.5f) * 2, -1, 1);
    }

    private void FadeControls()
    {
        var isTouched = GasMain.IsHeld || BreakMain.IsHeld || m_AnalogDown || m_WheelDown || ButtonLeft.IsHeld || ButtonRight.IsHeld;
        if (isTouched) m_Controls.Alpha = 1;
        else if (m_Axes.AreUsed) m_Controls.Alpha = Maths.MoveTowards(m_Controls.Alpha, FadedControls, 2 * Clock.RealDelta);
    }
}
