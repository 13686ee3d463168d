using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>A level on the ladder of challenges.</summary>
public sealed class ChallengeModeItem : Element
{
    /// <summary>From level to level.</summary>
    public const float Step = 300;

    private static readonly Color m_Done = new(28, 206, 53);
    private static readonly Color m_Next = new(221, 179, 102);

    private readonly Plate m_Card;
    private readonly ProgressBar m_ProgressBar;
    private readonly Image m_KindSign;
    private readonly Image m_Tick;
    private readonly Label m_LevelText;
    private readonly Label m_KindText;
    private readonly RewardLabel m_Reward;
    private readonly IReadOnlyList<TitleDailyRewardView> m_Views;
    private readonly int m_Index;

    public ChallengeModeItem(int index, IReadOnlyList<TitleDailyRewardView> rewardViews)
    {
        (m_Index, m_Views) = (index, rewardViews);
        Size = new Vector2(Step, 250);
        Children =
        [
            m_ProgressBar = new ProgressBar { Anchor = Anchor.Bottom, Y = 8, Size = new Vector2(Step - 30, 8), Color = m_Done },
            m_Card = new Plate
            {
                Y = 10, Size = new Vector2(Step - 30, 210), Color = Palette.Key, FrameColor = Palette.Steel,
                Children =
                [
                    m_KindSign = new Image { Anchor = Anchor.TopLeft, Position = new Vector2(36, -36), Size = new Vector2(38) },
                    m_LevelText = new Label
                    {
                        Dock = Anchor.TopRight, Position = new Vector2(-18, -16), Size = new Vector2(180, 40),
                        FontSize = TextSize.Row, Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Right,
                    },
                    m_KindText = new Label
                    {
                        Anchor = Anchor.Center, Y = 8, Size = new Vector2(236, 34), FontSize = TextSize.Label,
                        Weight = FontWeight.SemiBold, Align = TextAlign.Center, Color = Palette.Paper,
                    },
                    m_Reward = new RewardLabel { Anchor = Anchor.Bottom, Y = 44 },
                    m_Tick = new Image
                    {
                        Anchor = Anchor.Bottom, Y = 44, Size = new Vector2(52), Icon = Icons.Check, Color = m_Done, Shown = false,
                    },
                ],
            },
        ];
        UpdatePanel();
    }

    private static IReadOnlyList<ChallengeModeLevelData> Levels => GameManager.ChallengeModeLevelsData.Levels;

    /// <summary>Draws the level as one that lies ahead.</summary>
    public void UpdatePanel()
    {
        var (sign, key) = Levels[m_Index].GetChallengeLevelType() switch
        {
            ChallengeLevelType.NoCrash => (Icons.Warn, "ID_NoCrashChallenge"),
            ChallengeLevelType.Overtake => (Icons.Overtake, "ID_OvertakeChallenge"),
            _ => (Icons.Flag, "ID_TimeTrialChallenge"),
        };
        m_KindSign.Icon = sign;
        m_KindText.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        m_LevelText.Text = LevelName("ID_LevelX");
        m_Reward.Show(m_Views);
        m_Tick.Shown = false;
        m_Reward.Shown = true;
        m_ProgressBar.Value = 0;
        Paint(Palette.Chalk, Palette.Steel);
        m_Card.Scale = Vector2.One;
    }

    /// <summary>Draws it as the level to play next.</summary>
    public void ChangeSelected()
    {
        Paint(m_Next, Palette.Orange);
        m_Card.FrameWidth = 4;
        m_Card.Scale = new Vector2(1.08f);
    }

    /// <summary>Draws it as passed; a level passed just now shows it, and reports what it earned.</summary>
    public void MakeDone(bool isNewDone)
    {
        m_Tick.Shown = true;
        m_Reward.Shown = false;
        Paint(m_Done, m_Done);
        if (!isNewDone)
        {
            m_ProgressBar.Value = 1;
            return;
        }

        m_KindText.Text = LevelName("ID_LevelCompleted");
        Tweening.To(m_ProgressBar, static b => b.Value, static (b, v) => b.Value = v, 1, 2, realTime: true);
        m_Tick.Scale = Vector2.Zero;
        m_Tick.ScaleTo(1, 0.4f).With(Ease.OutBack);
        ReportEarnings();
    }

    private string LevelName(string key) =>
        string.Format(null, Localization.Localize(key, GuiLocalize.CaseType.AllUpper), m_Index + 1);

    private void Paint(Color color, Color frame)
    {
        m_LevelText.Color = m_KindSign.Color = color;
        (m_Card.FrameColor, m_Card.FrameWidth) = (frame, 2);
    }

    private void ReportEarnings()
    {
        var (coins, diamonds) = (0, 0);
        foreach (var view in m_Views.Where(view => view.Type == "Currency"))
        {
            if (view.Code == "CO") coins += view.Amount;
            else diamonds += view.Amount;
        }

        if (diamonds > 0) IngameUI.Instance?.Animate(false, m_Tick, diamonds);
        if (coins > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.SingleChallenge, coins, 0, true);
        if (diamonds > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.SingleChallenge, 0, diamonds, true);
    }
}
