using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Race;

namespace Duneshift.Game.Progression;

/// <summary>A level on the ladder of challenges.</summary>
public sealed class ChallengeModeItem : Element
{
    /// <summary>The distance between two levels.</summary>
    public const float Step = 300;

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
            m_ProgressBar = new ProgressBar { Anchor = Anchor.Bottom, Y = 8, Size = new Vector2(Step - 30, 8), Color = LadderStep.Done },
            m_Card = new Plate
            {
                Y = 10, Size = new Vector2(Step - 30, 210), Color = Palette.Key, FrameColor = Palette.Steel,
                Children =
                [
                    m_KindSign = new Image { Anchor = Anchor.TopRight, Position = new Vector2(-40, -42), Size = new Vector2(36), Color = Palette.Paper },
                    m_LevelText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(22, -12), Size = new Vector2(160, 70), FontSize = 56,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    },
                    m_KindText = new Label
                    {
                        Dock = Anchor.Left, Position = new Vector2(22, -6), Size = new Vector2(230, 34), FontSize = TextSize.Button,
                        Weight = FontWeight.SemiBold, Color = Palette.Paper,
                    },
                    m_Reward = new RewardLabel { Dock = Anchor.BottomLeft, Position = new Vector2(22, 18) },
                    m_Tick = new Image
                    {
                        Anchor = Anchor.BottomLeft, Position = new Vector2(44, 42), Size = new Vector2(44), Icon = Icons.Check, Color = LadderStep.Done, Shown = false,
                    },
                ],
            },
        ];
        UpdatePanel();
    }

    private static IReadOnlyList<ChallengeModeLevelData> Levels => GameManager.ChallengeModeLevelsData.Levels;

    /// <summary>Shows the level as one to be reached later.</summary>
    public void UpdatePanel()
    {
        var kind = Levels[m_Index].GetChallengeLevelType();
        m_KindSign.Icon = ChallengeKind.Sign(kind);
        m_KindText.Localized(ChallengeKind.Name(kind));
        m_LevelText.Text = $"{m_Index + 1}";
        m_Reward.Show(m_Views);
        m_Tick.Shown = false;
        m_Reward.Shown = true;
        m_ProgressBar.Value = 0;
        Paint(Palette.Chalk, Palette.Steel);
    }

    /// <summary>Shows it as the level to play next.</summary>
    public void ChangeSelected()
    {
        Paint(LadderStep.Next, Palette.Orange);
        m_Card.FrameWidth = 4;
    }

    /// <summary>Shows it as completed, with an animation if that is new.</summary>
    public void MakeDone(bool isNewDone)
    {
        m_Tick.Shown = true;
        m_Reward.Shown = false;
        Paint(LadderStep.Done, LadderStep.Done);
        if (!isNewDone)
        {
            m_ProgressBar.Value = 1;
            return;
        }

        m_KindText.Localized("ID_LevelCompleted", values: m_Index + 1);
        Tweening.To(m_ProgressBar, static b => b.Value, static (b, v) => b.Value = v, 1, 2, realTime: true);
        m_Tick.Scale = Vector2.Zero;
        m_Tick.ScaleTo(1, 0.4f).With(Ease.OutBack);
    }

    private void Paint(Color color, Color frame)
    {
        m_LevelText.Color = color;
        (m_Card.FrameColor, m_Card.FrameWidth) = (frame, 2);
    }
}
