/*
 * Shows what a challenge asks for and how much time remains. Listen subscribes to the race's
 * events, keeps the current level in m_Data and writes the first text. From then on the event
 * handlers rewrite the text, while Show refreshes the time. The handlers are subscribed whatever
 * the level's type is, so each one checks the type before it touches the shared label.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The goal of a challenge and the remaining time.</summary>
public sealed class ChallengeGoal : RaceDisplay
{
    /// <summary>
    /// Null until Listen sets it; the handlers read it unchecked and so depend on Listen having
    /// run.
    /// </summary>
    private ChallengeModeLevelData m_Data = null!;

    public ChallengeGoal()
    {
        (Anchor, Y, Size, Shown) = (Anchor.Top, -203, new Vector2(540, 74), false);
        Children =
        [
            new Plate { Anchor = Anchor.Fill, IsGlass = true },
            new Image { Anchor = Anchor.Left, X = 38, Size = new Vector2(32), Icon = Icons.Flag, Color = Palette.Chalk },
            CheckpointText = new Label
            {
                Dock = Anchor.Left, X = 68, Size = new Vector2(290, 40), FontSize = TextSize.Button, Weight = FontWeight.Bold,
            },
            CheckpointTimeText = new NumberLabel
            {
                Dock = Anchor.Right, X = -24, Size = new Vector2(130, 60), FontSize = 50, Decimals = 1, Align = TextAlign.Right,
            },
        ];
    }

    public Label CheckpointText { get; }

    public NumberLabel CheckpointTimeText { get; }

    protected override void Listen(GameManager race)
    {
        race.OverTook += OnOverTook;
        race.CheckpointPassed += OnCheckpointPassed;
        race.PlayerCrashed += ShowCrashesLeft;
        // A continued challenge may allow one more crash.
        race.PlayerReturned += ShowCrashesLeft;
        m_Data = GameManager.CurrentChallengeModeLevel;
        switch (m_Data.GetChallengeLevelType())
        {
            case ChallengeLevelType.NoCrash: Tell("ID_NoCrashText", race.CrashCountMax); break;
            case ChallengeLevelType.Overtake: Tell("ID_OvertakeText", m_Data.RequiredOvertakes); break;
            default: TellCheckpoints(0); break;
        }
    }

    protected override void Show(GameManager race)
    {
        // The label takes whole tenths: 12.34 seconds become 123, which reads 12.3 with one
        // decimal.
        CheckpointTimeText.Value = (long)MathF.Round(race.TimeRemaining * 10);
        CheckpointTimeText.Color = race.TimeRemaining < TimeAlarm.Seconds ? Palette.Red : Palette.Chalk;
    }

    private void Tell(string key, params object[] values) => CheckpointText.Localized(key, GuiLocalize.CaseType.AllUpper, values);

    private void TellCheckpoints(int passed)
    {
        // With 5 checkpoints, 0 to 4 passed show both numbers and 5 announces the finish line. A
        // level without checkpoints announces it at once, as 0 equals 0.
        var count = m_Data.CheckpointDatas.Count;
        if (passed == count) Tell("ID_FinishLine");
        else Tell("ID_CheckpointText", passed, count);
    }

    /// <summary>
    /// The index counts from 0, so passing index 0 means that one checkpoint is done.
    /// </summary>
    private void OnCheckpointPassed(int index)
    {
        // Crashes that are left are the level's task, and stay in sight.
        if (m_Data.GetChallengeLevelType() != ChallengeLevelType.NoCrash) TellCheckpoints(index + 1);
    }

    private void OnOverTook(bool isLeft)
    {
        if (m_Data.GetChallengeLevelType() == ChallengeLevelType.Overtake)
            Tell("ID_OvertakeText", m_Data.RequiredOvertakes - Race!.TotalOvertakes);
    }

    private void ShowCrashesLeft()
    {
        // Never drops below zero, even if there are more crashes than allowed.
        if (m_Data.GetChallengeLevelType() == ChallengeLevelType.NoCrash)
            Tell("ID_NoCrashText", Math.Max(0, Race!.CrashCountMax - Race.CrashCount));
    }
}
