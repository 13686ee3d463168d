/*
 * Holds a single race on the pause screen, lets it go on, and asks before leaving or restarting.
 * OnPausePressed calls IngameUI.Pause and shows the screen only if that returns true;
 * OnResumePressed slides the bar away and calls Resume when the slide has ended. Duels aren't
 * paused: GoBack opens the quit question over them, and FollowDuel keeps that question up to date
 * while m_IsAskingToQuit is set. Questions go through Ask, which hides what they cover and puts it
 * back after a No.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Menus;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>The pause screen with its buttons and questions.</summary>
public sealed partial class HUDPanel
{
    private static readonly Vector2 m_BottomBarUp = new(0, 0.2f);
    /// <summary>
    /// The bar is 144 high and y grows upwards, so at -144 it lies just below the screen's lower
    /// edge.
    /// </summary>
    private static readonly Vector2 m_BottomBarDown = new(0, -144);

    private MainButton m_ResumeButton = null!;
    private Keycap m_PauseKey = null!;
    /// <summary>
    /// True only while a duel's quit question awaits its answer. FollowDuel relies on it to leave
    /// other questions, such as the one about a restart, alone.
    /// </summary>
    private bool m_IsAskingToQuit;

    /// <summary>
    /// Worked out afresh at each read, so the garage question can turn into the duel question once
    /// a stake opens. Without a race it is the garage question.
    /// </summary>
    private static string QuitQuestion => Race is { HasOpenStake: true } ? "ID_AreYouSureQuitDuel" : "ID_AreYouSureQuitGarage";

    /// <summary>The race is paid also to who leaves it now, so there is nothing to ask.</summary>
    private static bool IsRunOver => Race is { RaceState: EnRaceState.PostFinished } or { IsRunOver: true };

    public Element PausePanel { get; private set; } = null!;

    public Label PauseText { get; private set; } = null!;

    public IconButton PauseButton { get; private set; } = null!;

    public IconButton ChatButton { get; private set; } = null!;

    public Element BottomBG { get; private set; } = null!;

    /// <summary>
    /// Closes the window in front. Without one, it pauses or resumes the race, or after the race returns to the garage.
    /// </summary>
    public void GoBack()
    {
        // Only the first match acts, so the order is the rule of what counts as in front. An open
        // question is answered with No before anything beneath it reacts.
        if (IngameUI.ApprovePanel.IsOpen)
        {
            IngameUI.ApprovePanel.OnNoPressed();
        }
        else if (IngameUI.ProfileMainPanel.Shown)
        {
            IngameUI.ProfileMainPanel.CloseProfile();
        }
        else if (IngameUI.LevelUpPanel.Shown)
        {
            IngameUI.LevelUpPanel.OnClaimClicked();
        }
        else if (IngameUI.SettingsPanel.IsOpen)
        {
            SoundManager.Instance.PlayButtonClick();
            IngameUI.SettingsPanel.Close();
            if (GameManager.IsDuel) IngameUI.MultiplayerPauseBG.Shown = false;
            else PauseText.Shown = true;
        }
        else if (GameManager.IsDuel)
        {
            // A duel doesn't reach the pausing branches below. Chat goes first, then the result;
            // the quit question comes only while a race exists and isn't over.
            if (IngameUI.ChatPanel.IsOpen) IngameUI.ChatPanel.OnChatPressed();
            else if (IngameUI.MultiResultPanel.Shown) IngameUI.MultiResultPanel.GoBack();
            else if (Race is { IsOver: false }) OpenQuitDialog();
        }
        else if (Race?.RaceState == EnRaceState.Paused)
        {
            OnResumePressed();
        }
        else if (IngameUI.RewardPanel.Shown)
        {
            // Without a cancel button the press is used up here, so the race can't be paused
            // beneath the reward.
            if (IngameUI.RewardPanel.CancelButton.Shown) IngameUI.RewardPanel.OnCancelPressed();
        }
        else if (IsRunning)
        {
            OnPausePressed();
        }
        else if (Race?.RaceState == EnRaceState.PostFinished)
        {
            LeaveResult();
        }
    }

    /// <summary>
    /// Sets the bar in place at once, without a slide, and makes it reachable again, which
    /// OnResumePressed requires.
    /// </summary>
    public void PauseUI()
    {
        PausePanel.Shown = true;
        IngameUI.DrivingLessons.Shown = IngameUI.RaceTextsMain.Shown = IngameUI.MultiReadyPanel.Shown = false;
        (BottomBG.Position, BottomBG.Reachable) = (m_BottomBarUp, true);
        PauseText.Shown = true;
        Focus.Suggest(m_ResumeButton);
    }

    public void OnPausePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (!GameManager.IsDuel && IngameUI.Pause()) PauseUI();
    }

    public void OnResumePressed()
    {
        // While the bar leaves, nothing on it may be chosen any more: a question would cover the running race.
        if (!BottomBG.Reachable) return;
        BottomBG.Reachable = false;
        // The race goes on only when the slide of 0.2 seconds has ended. A second press in that
        // time fails the check above, so it can't start another slide.
        BottomBG.MoveYTo(m_BottomBarDown.Y, 0.2f).OnCompleted(Resume);
        SoundManager.Instance.PlayButtonClick();
        if (IngameUI.SettingsPanel.IsOpen) IngameUI.ToggleSettings();
    }

    public void Resume()
    {
        PausePanel.Shown = false;
        IngameUI.DrivingLessons.Shown = true;
        if (IngameUI.TutorialPanel.ProgressButton is { Object.ActiveInTree: true } next) Focus.Suggest(next);
        IngameUI.Resume();
    }

    public void OnSettingsPressed()
    {
        IngameUI.ToggleSettings();
        SoundManager.Instance.PlayButtonClick();
        Analytics.Instance.SendSettingsOpen();
    }

    public void OnExitPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        if (IsRunOver) IngameUI.GoToGarage(true);
        else OpenQuitDialog();
    }

    public void OnRestartPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.AskForFuel(IsRunOver ? IngameUI.RestartRace : OpenRestartDialog);
    }

    /// <summary>
    /// Going back presses the closing button of the result in front. The multiplier panel is tested
    /// first; with none of the four shown, nothing happens.
    /// </summary>
    private void LeaveResult()
    {
        if (Focus.IsUnseen) return;
        if (IngameUI.MultiplierPanel.Shown) IngameUI.MultiplierPanel.OnClosePressed();
        else if (IngameUI.TutorialSinglePanel.Shown) IngameUI.TutorialSinglePanel.OnNextPressed();
        else if (IngameUI.SinglePanel.Shown) IngameUI.SinglePanel.OnExitPressed();
        else if (IngameUI.ChallengeResultPanel.Shown) IngameUI.ChallengeResultPanel.OnExitPressed();
    }

    /// <summary>A duel goes on beneath the question: at the start a stake may come into play, and at the end there is nothing left to ask.</summary>
    public void FollowDuel()
    {
        if (!m_IsAskingToQuit) return;
        if (Race is { RaceState: EnRaceState.Preparing or EnRaceState.Running })
        {
            IngameUI.ApprovePanel.InfoText.Text = Localization.Localize(QuitQuestion);
            // A yes to the question before it would now cost the stake.
            HastyPresses.Ignore();
            return;
        }

        // Reached also when Race is null. The question is withdrawn without an answer, so the flag
        // and the background are reset here instead of in the callbacks.
        m_IsAskingToQuit = IngameUI.MultiplayerPauseBG.Shown = false;
        IngameUI.ApprovePanel.Close();
    }

    private void OpenQuitDialog()
    {
        // Kept in a local so that a No undoes what was shown at the opening, whatever IsDuel says
        // by then.
        var isMulti = m_IsAskingToQuit = GameManager.IsDuel;
        if (isMulti) IngameUI.MultiplayerPauseBG.Shown = true;
        Ask(QuitQuestion, "ID_Exit", LeaveRace, () =>
        {
            if (isMulti) IngameUI.MultiplayerPauseBG.Shown = false;
            else PauseText.Shown = true;
        });
        if (isMulti) IngameUI.ApprovePanel.StandAside();
    }

    private void OpenRestartDialog() =>
        Ask("ID_AreYouSureRestartRace", "ID_Restart", IngameUI.RestartRace, () => PauseText.Shown = true);

    /// <summary>Shows the question over the pause screen. The settings are hidden, and shown again after a No.</summary>
    private void Ask(string question, string title, Action onYes, Action onNo)
    {
        PauseText.Shown = false;
        var settings = IngameUI.SettingsPanel;
        // Remembered before closing. After a No with the settings open, only they return and onNo
        // is skipped; in a single race PauseText then stays hidden until GoBack closes the
        // settings and shows it.
        var hadSettings = settings.IsOpen;
        if (hadSettings) settings.Close();
        SoundManager.Instance.PlayButtonClick();
        IngameUI.ApprovePanel.Show(
            Localization.Localize(question), Localization.Localize(title, GuiLocalize.CaseType.AllUpper),
            ApprovePanel.ApprovePanelType.YesNo, isYes =>
            {
                // Cleared before either action, so FollowDuel no longer touches a question that
                // has been answered.
                m_IsAskingToQuit = false;
                if (isYes) onYes();
                else if (hadSettings) settings.Open();
                else onNo();
            });
    }

    private static void LeaveRace()
    {
        IngameUI.GoToGarage(true);
        // Moves the tutorial from Continue to CarDealer when the player leaves a race, provided
        // TutorialShown is false. SoftMatchEndSend, set below, keeps this from happening twice.
        if (Registry.SoftTutorialStep != SoftTutorialStep.Continue || Registry.TutorialShown || Registry.SoftMatchEndSend) return;
        Registry.SoftTutorialStep = SoftTutorialStep.CarDealer;
        Registry.SoftMatchEndSend = true;
    }

    /// <summary>
    /// Nothing is built until the sequence is enumerated, so PausePanel, BottomBG and the buttons
    /// are null before. PauseButton and ChatButton take the same corner and both start hidden;
    /// whoever shows one must keep the other hidden.
    /// </summary>
    private IEnumerable<Element> CreatePause()
    {
        yield return PauseButton = new IconButton
        {
            Dock = Anchor.TopRight, Position = new Vector2(-38, -34), Icon = Icons.Pause, TakesFocus = false,
            OnClick = OnPausePressed, Shown = false,
            Children = [m_PauseKey = new Keycap { Text = "Esc", Sign = PadSign.Start, Anchor = Anchor.Bottom, Y = -16 }],
        };
        // Races of two can't be held; there is somebody to talk to instead.
        yield return ChatButton = new IconButton
        {
            Dock = Anchor.TopRight, Position = new Vector2(-38, -34), Icon = Icons.Talk, TakesFocus = false,
            OnClick = () => IngameUI.ChatPanel.OnChatPressed(), Shown = false,
            Children = [new Keycap { Text = "C", Anchor = Anchor.Bottom, Y = -16 }, new MutedMark()],
        };
        yield return PausePanel = new Element
        {
            Anchor = Anchor.Fill, Shown = false,
            Children =
            [
                new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.72f), CatchesPointers = true },
                PauseText = new Label
                {
                    Y = 60, Size = new Vector2(1200, 140), FontSize = TextSize.Reward, Weight = FontWeight.ExtraBold, Leans = true,
                    Align = TextAlign.Center,
                }.Localized("ID_Paused", GuiLocalize.CaseType.AllUpper),
            ],
        };
        // Stands apart from PausePanel and starts below the screen, unreachable, until PauseUI
        // raises it.
        yield return BottomBG = new Plate
        {
            Dock = Anchor.AlongBottom, Position = m_BottomBarDown, Size = new Vector2(0, 144), Color = Palette.Panel, Radius = 0,
            CatchesPointers = true, Reachable = false,
            Children =
            [
                new Row
                {
                    Dock = Anchor.Left, X = Measure.ScreenMargin, Spacing = 24,
                    Children =
                    [
                        TextButton("ID_Exit", Icons.Garage, OnExitPressed),
                        TextButton("ID_Restart", Icons.Retry, OnRestartPressed),
                        TextButton("ID_Settings", Icons.Settings, OnSettingsPressed),
                    ],
                },
                new FuelGauge { Dock = Anchor.Right, X = -460 },
                m_ResumeButton = new MainButton
                {
                    Dock = Anchor.Right, Bleeds = true, IsExpected = true, OnClick = OnResumePressed,
                }.Localized("ID_Resume", GuiLocalize.CaseType.AllUpper),
            ],
        };
    }

    private static Button TextButton(string key, Icon icon, Action onClick) =>
        new Button { Icon = icon, OnClick = onClick }.Localized(key, GuiLocalize.CaseType.AllUpper);
}
