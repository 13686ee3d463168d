using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Interface;

/// <summary>The nitro button with a gauge for the remaining amount, in the color of the kind of nitro.</summary>
public sealed class NitroButton : RaceDisplay
{
    private bool m_NitroPressed;
    private bool m_SuperNitroActive;
    private int m_LastNitroValue;

    public NitroButton()
    {
        (Anchor, Size) = (Anchor.Left, new Vector2(204));
        Children = [Normal = Gauge(Palette.Cyan), Super = Gauge(Palette.Orange)];
        Super.Shown = false;
    }

    /// <summary>Raised when the player starts or stops the nitro.</summary>
    public event Action? Pressed;

    public NitroGauge Normal { get; }

    public NitroGauge Super { get; }

    public bool IsHeld => Active.IsHeld;

    private NitroGauge Active => m_SuperNitroActive ? Super : Normal;

    /// <summary>Switches nitro on, to burn until the tank is empty, or off again.</summary>
    public void Toggle()
    {
        m_NitroPressed = !m_NitroPressed;
        if (m_NitroPressed && Race is { IsRunning: true, UserCar.NitroValue: <= 0 }) SoundManager.Instance.Play(MenuSound.Locked);
    }

    /// <summary>Nitro burns from one press until the tank is empty, the player presses again, or the race no longer runs.</summary>
    public void Burn(GameCar car)
    {
        if (!m_NitroPressed || car.NitroValue <= 0 || Race is not { RaceState: EnRaceState.Running } race)
        {
            Stop();
            return;
        }

        car.TakeInputNitro();
        car.TakeInputThrottle();
        // Braking interrupts nitro until the driver lets go of the brake.
        Active.IsBurning = car.BrakeInput == 0;
        if (Active.IsBurning) race.Sounds.BurnNitro();
        else race.Sounds.StopNitro();
    }

    protected override void Listen(GameManager race)
    {
        race.PlayerCrashed += OnPlayerCrash;
        race.PowerUpsSet += OnPowerUpsSet;
        OnPowerUpsSet();
    }

    protected override void Show(GameManager race)
    {
        if (race.UserCar is not { } car) return;
        if ((int)car.NitroValue != m_LastNitroValue)
        {
            m_LastNitroValue = (int)car.NitroValue;
            Active.ShowNitro(car.NitroValue, car.NitroCapacity);
        }

        Active.ShowsFull = car.IsNitroFull && race.RaceState == EnRaceState.Running && MayBeUsed(race);
    }

    /// <summary>Stops the nitro, since a pause covers the button.</summary>
    protected override void OnDisabled() => Stop();

    private static bool MayBeUsed(GameManager race) =>
        GameManager.IsDuel ? race.SecondsToStart <= 0
        : !race.IsFakePaused && IngameUI.Instance is not { TutorialPanel.HoldsNitro: true };

    private NitroGauge Gauge(Color color)
    {
        var gauge = new NitroGauge { Color = color, Children = [new Keycap { Text = "N", Anchor = Anchor.Bottom, Y = 14 }] };
        // It answers to the press itself: waiting for the release would cost the moment.
        gauge.Held += isHeld =>
        {
            if (isHeld) Pressed?.Invoke();
        };
        return gauge;
    }

    private void OnPlayerCrash() => m_NitroPressed = false;

    private void OnPowerUpsSet()
    {
        m_SuperNitroActive = Race!.GetActivePowerUps().Contains(PowerUpType.SuperNitro);
        (Super.Shown, Normal.Shown) = (m_SuperNitroActive, !m_SuperNitroActive);
        // This gauge knows nothing of the tank yet.
        m_LastNitroValue = -1;
    }

    private void Stop()
    {
        m_NitroPressed = Active.IsBurning = false;
        if (Race is { Alive: true } race) race.Sounds.StopNitro();
    }
}
