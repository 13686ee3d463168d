using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Menus;

/// <summary>Explains the controls one by one in the first race, and later gives hints for new ones.</summary>
public sealed partial class TutorialPanel : Element
{
    private const float SecondsToNitro = 5;

    /// <summary>Time for reading the text, before the nitro button lights up.</summary>
    private const float SecondsToReadNitro = 2;
    private const float SecondsToLobby = 4;

    /// <summary>A lesson ends when the player has steered or braked for this long, or lets go before.</summary>
    private const float SecondsOfPractice = 0.6f;

    private readonly TutorialCard[] m_TutorialRects;
    private readonly Spotlight m_Spotlight;
    private float m_Practice;

    public TutorialPanel()
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        m_TutorialRects =
        [
            new(Icons.Wheel, "ID_TutorialSteering", "←", "→"),
            new(Icons.Brake, "ID_TutorialBrake", "↓"),
            new(Icons.Throttle, "ID_TutorialThrottle", "↑"),
            new(Icons.Nitro, "ID_TutorialNitro", "N"),
            new(Icons.Garage, "ID_TutorialLobbyReturn") { Dock = Anchor.BottomLeft, Position = new Vector2(96, 290), Size = new Vector2(620, 120) },
        ];
        Children =
        [
            m_Spotlight = new Spotlight(),
            .. m_TutorialRects[..(int)TutorialType.LobbyReturn],
            new Fitted { LeastHeight = TutorialSinglePanel.LeastHeight, Children = [m_TutorialRects[(int)TutorialType.LobbyReturn]] },
            TiltMain = new TutorialCard(Icons.Tilt, "ID_TutorTilt"),
            AutoThrottleMain = new TutorialCard(Icons.Throttle, "ID_TutorAutoThrottle", "↓"),
            ProgressButton = new MainButton
            {
                Dock = Anchor.Bottom, Position = new Vector2(390, 300), Size = new Vector2(300, 108), OnClick = OnNextPressed, Shown = false,
            }
                .Localized("ID_Next", GuiLocalize.CaseType.AllUpper),
        ];
    }

    /// <summary>Continues to the next lesson while the car stands still.</summary>
    public Pressable ProgressButton { get; }

    public TutorialType GetTutorialType { get; private set; }

    /// <summary>Whether nitro has been explained and may be used.</summary>
    public bool GetNitroPessable { get; private set; }

    public bool GetNitroFunnelSent { get; private set; }

    /// <summary>Whether the car must stand still, since the throttle hasn't been explained yet.</summary>
    public bool HoldsThrottle => IsTeaching && GetTutorialType < TutorialType.Throttle;

    /// <summary>Whether nitro is disabled, since it hasn't been explained yet.</summary>
    public bool HoldsNitro => IsTeaching && GetTutorialType <= TutorialType.Nitro && !GetNitroPessable;

    private static HUDPanel Hud => IngameUI.Instance!.HUDPanel;

    private bool IsTeaching { get; set; }

    public void InitPanel()
    {
        ResetTutor();
        TiltMain.Shown = AutoThrottleMain.Shown = Shown = false;
    }

    public void StartTutorial()
    {
        IsTeaching = true;
        GetNitroPessable = false;
        ProgressButton.Shown = true;
        Focus.Suggest(ProgressButton, isMarked: true);
        // Who is still pressing from before the road was there hasn't seen it yet.
        HastyPresses.Ignore();
        Open(TutorialType.Steering);
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.steeringtutor_start);
    }

    public void ProgressTutorial()
    {
        var ending = GetTutorialType;
        Close();
        if (Registry.TutorialStep != TutorialStep.Initial) EndTutorial(ending);
        else GoOn(ending);
    }

    /// <summary>Ends the lesson about nitro when the player uses it.</summary>
    public void OnNitroPressed()
    {
        if (!GetNitroPessable) return;
        Hide();
        if (GetNitroFunnelSent) return;
        GetNitroFunnelSent = true;
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.nitrotutor_end);
    }

    protected override void OnFrame()
    {
        // The controls that it points at are out of sight then, too.
        Alpha = GameManager.Instance is { CrashCam.Active: true } ? 0 : 1;
        // A hint would lie over the offer to drive on.
        if ((TiltMain.Shown || AutoThrottleMain.Shown) && GameManager.Instance is { IsFakePaused: true }) Hide();
        if (!IsTeaching || GameManager.Instance?.UserCar is not { } car) return;
        if (GetTutorialType == TutorialType.Break)
        {
            var hasPedals = !SettingsManager.Instance.AutoThrottle;
            (m_TutorialRects[(int)TutorialType.Break].Shown, AutoThrottleMain.Shown) = (hasPedals, !hasPedals);
        }

        var practises = GetTutorialType switch
        {
            // A key that is only tapped hardly steers.
            TutorialType.Steering => MathF.Abs(car.Steer) > 0.3f || Input.IsDown(Key.Left) || Input.IsDown(Key.Right),
            TutorialType.Break => Hud.IsBraking,
            _ => false,
        };
        if (practises) m_Practice += Clock.Delta;
        if (m_Practice >= SecondsOfPractice || (m_Practice > 0 && !practises)) EndLesson();
    }

    private void OnNextPressed()
    {
        EndLesson();
        // A quick second press must not skip the lesson that has just begun.
        if (ProgressButton.Shown) HastyPresses.Ignore();
    }

    /// <summary>The click also tells those who watch the road that they have learnt this one.</summary>
    private void EndLesson()
    {
        SoundManager.Instance.PlayButtonClick();
        ProgressTutorial();
    }

    private void GoOn(TutorialType ending)
    {
        switch (ending)
        {
            case TutorialType.Steering:
                Analytics.Instance.SendFunnelEventV2(FunnelEventV2.steeringtutor_end);
                Open(TutorialType.Break);
                Analytics.Instance.SendFunnelEventV2(FunnelEventV2.braketutor_start);
                break;
            case TutorialType.Break:
                Analytics.Instance.SendFunnelEventV2(FunnelEventV2.braketutor_end);
                ProgressButton.Shown = false;
                Open(TutorialType.Throttle);
                Analytics.Instance.SendFunnelEvent(FunnelEvent.gastutor_start);
                Analytics.Instance.SendFunnelEventV2(FunnelEventV2.gastutor_start);
                break;
            case TutorialType.Throttle:
                Analytics.Instance.SendFunnelEvent(FunnelEvent.gastutor_end);
                Analytics.Instance.SendFunnelEventV2(FunnelEventV2.gastutor_end);
                GetTutorialType = TutorialType.Nitro;
                Timers.After(SecondsToNitro, ShowNitro, this);
                break;
        }
    }

    /// <summary>
    /// Ends the lessons. After the last one, the way to the garage is shown; players who already had an account skip the rest.
    /// </summary>
    private void EndTutorial(TutorialType ending)
    {
        IsTeaching = false;
        if (ending == TutorialType.Nitro) Timers.After(SecondsToLobby, () => Open(TutorialType.LobbyReturn), this);
        else Analytics.Instance.SendTutorialSkippedByLogin();
    }

    private void ShowNitro()
    {
        // The lessons may have ended meanwhile.
        if (!IsTeaching) return;
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.nitrotutor_start);
        // An automatic throttle would stay up: there is no pedal to press again.
        if (!SettingsManager.Instance.AutoThrottle) Hud.OnGasUp();
        Open(TutorialType.Nitro);
        m_TutorialRects[(int)TutorialType.Nitro].AreKeysLive = false;
        Timers.After(SecondsToReadNitro, ShowNitroTutorial, this);
    }

    private void Open(TutorialType type)
    {
        (GetTutorialType, m_Practice) = (type, 0);
        Shown = m_TutorialRects[(int)type].Shown = true;
        m_Spotlight.PointAt(type switch
        {
            TutorialType.Steering => Hud.SteeringControl,
            TutorialType.Break => Hud.BreakMain,
            TutorialType.Throttle => Hud.GasMain,
            // Highlighted later, when the nitro button lights up.
            TutorialType.Nitro => null,
            _ => IngameUI.Instance!.TutorialSinglePanel.NextButton,
        });
    }

    private void Close()
    {
        m_TutorialRects[(int)GetTutorialType].Shown = AutoThrottleMain.Shown = Shown = false;
        m_Spotlight.PointAt(null);
    }
}
