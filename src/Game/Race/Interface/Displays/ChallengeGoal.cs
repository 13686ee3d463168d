using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Race.Interface;

/// <summary>The goal of a challenge and the remaining time.</summary>
public sealed class ChallengeGoal : RaceDisplay
{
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
        CheckpointText.Text = m_Data.GetChallengeLevelType() switch
        {
            ChallengeLevelType.NoCrash => Tell("ID_NoCrashText", race.CrashCountMax),
            ChallengeLevelType.Overtake => Tell("ID_OvertakeText", m_Data.RequiredOvertakes),
            _ when m_Data.CheckpointDatas.Count > 0 => Tell("ID_CheckpointText", 0, m_Data.CheckpointDatas.Count),
            _ => Tell("ID_FinishLine"),
        };
    }

    protected override void StopListening(GameManager race)
    {
        race.OverTook -= OnOverTook;
        race.CheckpointPassed -= OnCheckpointPassed;
        race.PlayerCrashed -= ShowCrashesLeft;
        race.PlayerReturned -= ShowCrashesLeft;
    }

    protected override void Show(GameManager race)
    {
        CheckpointTimeText.Value = (long)MathF.Round(race.TimeRemaining * 10);
        CheckpointTimeText.Color = race.TimeRemaining < TimeAlarm.Seconds ? Palette.Red : Palette.Chalk;
    }

    private static string Tell(string key, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, Localization.Localize(key, GuiLocalize.CaseType.AllUpper), values);

    private void OnCheckpointPassed(int index)
    {
        // Crashes that are left are the level's task, and stay in sight.
        if (m_Data.GetChallengeLevelType() == ChallengeLevelType.NoCrash) return;
        var count = m_Data.CheckpointDatas.Count;
        CheckpointText.Text = index + 1 == count ? Tell("ID_FinishLine") : Tell("ID_CheckpointText", index + 1, count);
    }

    private void OnOverTook(bool isLeft)
    {
        if (m_Data.GetChallengeLevelType() == ChallengeLevelType.Overtake)
            CheckpointText.Text = Tell("ID_OvertakeText", m_Data.RequiredOvertakes - Race!.TotalOvertakes);
    }

    private void ShowCrashesLeft()
    {
        if (m_Data.GetChallengeLevelType() == ChallengeLevelType.NoCrash)
            CheckpointText.Text = Tell("ID_NoCrashText", Math.Max(0, Race!.CrashCountMax - Race.CrashCount));
    }
}
