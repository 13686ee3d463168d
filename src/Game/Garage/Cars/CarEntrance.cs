using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Sounds;

namespace Duneshift.Game.Garage;

/// <summary>
/// Presents a car that has just become the player's, bought or won: lamps and engine in the dark, then light, its name and confetti.
/// A press only ends it: what lies below isn't seen. One in the dark doesn't even do that, since it was meant for what was there before.
/// </summary>
public sealed class CarEntrance : Element
{
    // Seconds from the beginning.
    private const float LampsOn = 0.35f;
    private const float LightOn = 1;
    private const float UsualEnd = 3.9f;

    /// <summary>A lesson goes on sooner.</summary>
    private const float EndInLesson = 2.7f;

    /// <summary>How long before the end the bars come back, and in how many seconds.</summary>
    private const float BarsAhead = 0.8f;
    private const float BarSeconds = 0.5f;

    /// <summary>The share of the lamps' glare that is left in the room's light, and in how many seconds it fades.</summary>
    private const float GlareInLight = 0.05f;
    private const float GlareSeconds = 1.2f;

    private readonly Confetti m_Confetti;
    private readonly Element m_Name;
    private readonly Label m_Class;

    /// <summary>What makes way for the car.</summary>
    private Element[] m_Bars = [];

    private GameCar? m_Car;
    private EntranceLight? m_Light;
    private EngineGreeting? m_Engine;
    private float m_Age;

    public CarEntrance()
    {
        (Anchor, Shown, CatchesPointers) = (Anchor.Fill, false, true);
        Children =
        [
            m_Confetti = new Confetti(),
            m_Name = new Element
            {
                Anchor = Anchor.Bottom, Y = 140, Size = new Vector2(1700, 250),
                Children =
                [
                    Title = new Label
                    {
                        Anchor = Anchor.Bottom, Y = 130, Size = new Vector2(1700, 200), FontSize = 140, Weight = FontWeight.ExtraBold, Leans = true,
                        Outline = 6, Align = TextAlign.Center,
                    },
                    m_Class = new Label
                    {
                        Anchor = Anchor.Bottom, Y = 24, Size = new Vector2(900, 48), FontSize = TextSize.Row, Weight = FontWeight.Bold, Tracking = 0.3f,
                        Color = Palette.Gold, Outline = 3, Align = TextAlign.Center,
                    },
                ],
            },
        ];
    }

    /// <summary>The car's name.</summary>
    public Label Title { get; }

    /// <summary>Whether the player would see it now, with nothing else to celebrate.</summary>
    public static bool MayBegin => IsRoomFree && !IngarageUI.Instance!.IsCelebrating;

    private static bool IsPressed
    {
        get
        {
            foreach (var what in Input.Events)
                if (what.Kind is InputKind.PointerDown or InputKind.KeyDown) return true;
            return false;
        }
    }

    private static float End => IngarageUI.Instance is { Tutorial.Target: not null } ? EndInLesson : UsualEnd;

    private static bool IsRoomFree => IngarageUI.Instance is { GarageScreen: GarageScreen.Main, IsRoomInFront: true };

    /// <param name="room">Where the car stands.</param>
    /// <param name="car">The present car.</param>
    /// <param name="bars">What makes way for it.</param>
    public void Begin(UserGarage room, GameCar car, params Element[] bars)
    {
        (m_Bars, m_Car, m_Engine, m_Age, Shown) = (bars, car, null, 0, true);
        m_Light = new EntranceLight(room, car);
        (Title.Text, m_Class.Text) = (
            car.RepoItem!.Title.ToUpperInvariant(), Localization.Localize($"ID_Tier{car.RepoItem.Tier}", GuiLocalize.CaseType.AllUpper));
        Show();
        GarageManager.Instance!.CutToCar();
    }

    protected override void OnFrame()
    {
        // Until the room's pictures are there, the window still shows the dealer's.
        var before = m_Age;
        if (!Screen.ShowsLeftRoom) m_Age += Clock.RealDelta;
        if (m_Age > End || (m_Age > LampsOn && IsPressed) || !m_Car.Exists() || m_Car != GarageManager.Instance?.CurrentCar || !IsRoomFree)
        {
            Leave();
            return;
        }

        if (before < LampsOn && m_Age >= LampsOn) m_Engine = EngineGreeting.Of(m_Car);
        if (before < LightOn && m_Age >= LightOn) ShowName();
        Show();
    }

    private void Leave()
    {
        Shown = false;
        m_Light!.End();
        if (m_Engine.Exists()) m_Engine.Stop();
        foreach (var bar in m_Bars) bar.Alpha = 1;
        GarageManager.Instance?.ShowAlone(0);
    }

    private void ShowName()
    {
        // Also the longest name fits into the window from the first moment.
        Title.Scale = new Vector2(MathF.Min(1.4f, Canvas.UnitsAcross * 0.96f / Title.TextExtent.X));
        Title.ScaleTo(1, 0.25f).With(Ease.OutCubic);
        m_Confetti.Burst(new Vector2(0, -60));
        SoundManager.Instance.Celebrate(MenuSound.Gift);
    }

    /// <summary>Shows everything as it is at the present moment.</summary>
    private void Show()
    {
        var lit = m_Age - LightOn;
        // The lamps flash up twice, as when a car is unlocked.
        var areLampsOn = m_Age is > LampsOn and (< LampsOn + 0.12f or > LampsOn + 0.24f);
        var glare = lit < 0 ? 1 : GlareInLight * Maths.Clamp01(1 - lit / GlareSeconds);
        // The room's light dazzles for a moment.
        m_Light!.Set(lit < 0 ? 0 : 1 + 1.4f * MathF.Exp(-lit / 0.22f), areLampsOn ? glare : 0);
        GarageManager.Instance!.ShowAlone(Maths.Clamp01((End - m_Age) / (End - LightOn)));
        var bars = Maths.Clamp01((m_Age - End + BarsAhead) / BarSeconds);
        foreach (var bar in m_Bars) bar.Alpha = bars;
        // The name lies in front of them, so that it has to be gone first.
        m_Name.Alpha = lit < 0 ? 0 : Maths.Clamp01(1 - 2 * bars);
        Reachable = bars < 0.5f;
    }
}
