/*
 * Runs the challenge line of the panel: a plate with the goal and the remaining time, and the red
 * alarm around the screen. CreateChallengeLine builds the plate, and ChallengePrepare must then
 * load the level into m_Data and write the first goal. After that, passed checkpoints, overtakes
 * and crashes rewrite the goal, while ShowTimeRemaining updates the clock and passes the alarm's
 * state to SetDanger.
 */
using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The goal of a challenge, the time that is left, and the alarm when it runs out.</summary>
public sealed partial class HUDPanel
{
    private const float DangerSeconds = 5;

    private ChallengeModeLevelData? m_Data;
    private Tween? m_DangerSequence;

    public Element ChallengeHUD { get; private set; } = null!;

    public Label CheckpointText { get; private set; } = null!;

    public NumberLabel CheckpointTimeText { get; private set; } = null!;

    public Vignette DangerHUD { get; }

    private static bool IsChallenge =>
        GameManager.GameMode == EnGameMode.Single && GameManager.SinglePlayerMode == EnSinglePlayerMode.Challenge;

    private static string Localize(string key, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, Localization.Localize(key, GuiLocalize.CaseType.AllUpper), values);

    private void ChallengePrepare()
    {
        m_Data = GameManager.CurrentChallengeModeLevel;
        // The kind of level decides first; other kinds count checkpoints if there are some and
        // otherwise name the finish line. The number of crashes comes from the race, or from the
        // level's data while there is no race.
        CheckpointText.Text = m_Data.GetChallengeLevelType() switch
        {
            ChallengeLevelType.NoCrash => Localize("ID_NoCrashText", Race?.CrashCountMax ?? m_Data.MaxCrashes),
            ChallengeLevelType.Overtake => Localize("ID_OvertakeText", m_Data.RequiredOvertakes),
            _ when m_Data.CheckpointDatas.Count > 0 => Localize("ID_CheckpointText", 0, m_Data.CheckpointDatas.Count),
            _ => Localize("ID_FinishLine"),
        };
        // Stays hidden until ShowTimeRemaining has a value for it.
        CheckpointTimeText.Shown = false;
    }

    private void CheckpointPassed(int index)
    {
        if (m_Data == null) return;
        var count = m_Data.CheckpointDatas.Count;
        // The index counts from 0. With three checkpoints, index 0 gives the numbers 1 and 3, and
        // index 2 already names the finish line.
        CheckpointText.Text = index + 1 == count ? Localize("ID_FinishLine") : Localize("ID_CheckpointText", index + 1, count);
    }

    private void ShowOvertakesToGo()
    {
        // Without level data the comparison is false and the text stays. In an overtaking
        // challenge Race must be set, as the remaining number is worked out from its total.
        if (IsChallenge && m_Data?.GetChallengeLevelType() == ChallengeLevelType.Overtake)
            CheckpointText.Text = Localize("ID_OvertakeText", m_Data.RequiredOvertakes - Race!.TotalOvertakes);
    }

    private void OnPlayerCrash()
    {
        // Stands before the challenge check because it holds in every mode: after a crash the next
        // press switches nitro on rather than off.
        m_NitroPressed = false;
        if (IsChallenge && m_Data?.GetChallengeLevelType() == ChallengeLevelType.NoCrash)
            CheckpointText.Text = Localize("ID_NoCrashText", Race!.CrashCountMax - Race.CrashCount);
    }

    private void ShowTimeRemaining()
    {
        if (Race is not { } race) return;
        if (ChallengeHUD.Shown)
        {
            CheckpointTimeText.Shown = true;
            // Whole tenths of a second, for a label with one decimal: 4.27 seconds become 43.
            CheckpointTimeText.Value = (long)MathF.Round(race.TimeRemaining * 10);
            CheckpointTimeText.Color = race.TimeRemaining < DangerSeconds ? Palette.Red : Palette.Chalk;
        }

        // Outside the check of the plate, so the alarm doesn't depend on whether the plate is
        // shown.
        SetDanger(IsChallenge && race.TimeRemaining < DangerSeconds);
    }

    private void SetDanger(bool isActive)
    {
        // The vignette's visibility is the stored state. Only a change gets past this line, so
        // repeated calls leave a running pulse alone.
        if (DangerHUD.Shown == isActive) return;
        DangerHUD.Shown = isActive;
        // The old pulse has to end before the alpha is reset, or it would go on writing to it.
        m_DangerSequence?.Kill();
        DangerHUD.Alpha = 0;
        if (isActive) m_DangerSequence = DangerHUD.FadeTo(1, 0.3f).Loop(-1, LoopKind.Yoyo);
    }

    /// <summary>
    /// As an iterator it runs only while the caller walks through it; until then the three
    /// properties it assigns are null.
    /// </summary>
    private IEnumerable<Element> CreateChallengeLine()
    {
        yield return ChallengeHUD = new Plate
        {
            Anchor = Anchor.Top, Y = -203, Size = new Vector2(500, 74), IsGlass = true, Shown = false,
            Children =
            [
                new Image { Anchor = Anchor.Left, X = 38, Size = new Vector2(32), Icon = Icons.Flag, Color = Palette.Chalk },
                CheckpointText = new Label
                {
                    Dock = Anchor.Left, X = 68, Size = new Vector2(290, 40), FontSize = TextSize.Button, Weight = FontWeight.Bold,
                },
                CheckpointTimeText = new NumberLabel
                {
                    Dock = Anchor.Right, X = -24, Size = new Vector2(130, 60), FontSize = 50, Decimals = 1,
                    Align = TextAlign.Right,
                },
            ],
        };
    }
}
