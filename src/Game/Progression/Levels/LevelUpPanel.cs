using System.Globalization;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Progression;

/// <summary>
/// Celebrates the levels that were reached since the last claim. They are shown one after the other while their rewards add up; a
/// press claims all at once, also before the last one.
/// </summary>
public sealed class LevelUpPanel : Element
{
    private const float NumberSize = 300;
    private const float FillSeconds = 0.6f;
    private const float PauseSeconds = 1;

    private readonly Action<bool, Element, int> m_Fly;
    private readonly FocusMemory m_FocusMemory = new();
    private readonly LevelBand m_Band;
    private readonly Element m_Content;
    private readonly Label m_LevelText;
    private readonly Label m_LevelNumber;
    private readonly Label m_OldLevel;
    private readonly Label m_NewLevel;
    private readonly ProgressBar m_ProgressFill;
    private readonly Label m_XPText;
    private readonly Label m_RewardTitle;
    private readonly Label m_GoldText;
    private readonly Confetti m_Confetti;
    private Sequence? m_AnimationSequence;
    private (int Coins, int Diamonds) m_Reward;

    /// <param name="fly">Animates coins or diamonds from an element to their balance.</param>
    public LevelUpPanel(Action<bool, Element, int> fly)
    {
        m_Fly = fly;
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0), CatchesPointers = true },
            m_Band = new LevelBand { Anchor = Anchor.Fill },
            m_Confetti = new Confetti(),
            new Fitted
            {
                LeastHeight = 1000,
                Children =
                [
                    m_Content = new Element
                    {
                        Anchor = Anchor.Fill,
                        Children =
                        [
                            m_LevelText = Text(410, TextSize.MainButton, Palette.Paper, leans: true).Localized("ID_LevelUp", GuiLocalize.CaseType.AllUpper),
                            m_LevelNumber = Text(240, NumberSize, Palette.Chalk, leans: true),
                            m_OldLevel = Text(48, TextSize.Balance, Palette.Chalk, leans: true, x: -300),
                            m_ProgressFill = new ProgressBar { Position = At(48), Size = new Vector2(500, 12), Color = Palette.Green },
                            m_NewLevel = Text(48, TextSize.Balance, Palette.Paper, leans: true, x: 300),
                            m_XPText = Text(6, TextSize.Button, Palette.Paper),
                            m_RewardTitle = Text(-54, TextSize.Label, Palette.Paper).Localized("ID_Reward", GuiLocalize.CaseType.AllUpper),
                            m_GoldText = Text(-140, TextSize.Reward, Palette.Chalk, leans: true),
                            ClaimButton = new MainButton { Position = At(-330), Icon = Icons.Gift, OnClick = OnClaimClicked }
                                .Localized("ID_Claim", GuiLocalize.CaseType.AllUpper),
                        ],
                    },
                ],
            },
        ];
    }

    public MainButton ClaimButton { get; }

    /// <summary>The level that is shown now.</summary>
    public int Level { get; private set; }

    /// <summary>The reward for all levels together.</summary>
    public (int Coins, int Diamonds) Reward => m_Reward;

    /// <summary>Requests the reward for the new levels, and opens when it is known.</summary>
    /// <param name="isCovered">Whether another window is open by then; the panel then opens another time.</param>
    public void UpdatePanel(int initialXp, int currentXp, Func<bool> isCovered)
    {
        if (Shown || Utility.GetLevel(currentXp) <= Utility.GetLevel(initialXp)) return;
        OnlineServicePF.ClaimLevel2(0, (from, to, coins, diamonds) =>
        {
            if (!Alive || isCovered() || to <= from) return;
            m_Reward = (coins, diamonds);
            Open(initialXp, currentXp);
        });
    }

    /// <summary>
    /// Claims the reward. The coins and diamonds only fly when the services have granted it; without an answer, the levels are
    /// shown again another time.
    /// </summary>
    public void OnClaimClicked()
    {
        // A step back claims, too, and may have been meant for the screen below.
        if (!ClaimButton.Usable || HastyPresses.AreIgnored) return;
        SoundManager.Instance.PlayButtonClick();
        ClaimButton.Usable = false;
        OnlineServicePF.ClaimLevel2(1, (_, _, coins, diamonds) =>
        {
            if (coins > 0 || diamonds > 0) Analytics.Instance.SendCurrencyEarned(EconomyCurrencyEarned.LevelUp, coins, diamonds, false);
            if (!Alive) return;
            if (Registry.TutorialStep == TutorialStep.LevelUp) EndTutorial();
            m_Fly(true, m_GoldText, coins);
            m_Fly(false, m_GoldText, diamonds);
            Close();
        });
    }

    /// <summary>Closes without a claim when the player is led elsewhere. The levels are shown again another time.</summary>
    public void Leave()
    {
        m_AnimationSequence?.Kill();
        Shown = false;
    }

    /// <summary>Another of the player's devices may have claimed the reward meanwhile.</summary>
    protected override void OnFrame()
    {
        if (ClaimButton.Usable && OnlineServicePF.LastClaimedLevel >= OnlineServicePF.MyLevel) Close();
    }

    private void Close()
    {
        Leave();
        m_FocusMemory.Restore();
    }

    /// <summary>Ends the tutorial. Only the question for the player's name is left, which follows in the garage.</summary>
    private static void EndTutorial()
    {
        Analytics.Instance.SendFunnelEventV2(FunnelEventV2.leveltutor_claim);
        Registry.TutorialStep = TutorialStep.NicknameAsk;
    }

    private static Vector2 At(float y) => new(LevelBand.Lean * y, y);

    private static Label Text(float y, float size, Color color, bool leans = false, float x = 0) => new()
    {
        Position = At(y) + new Vector2(x, 0), Size = new Vector2(size > TextSize.Row ? 800 : 500, size * 1.2f), FontSize = size, Color = color, Leans = leans,
        Weight = leans ? FontWeight.ExtraBold : FontWeight.SemiBold, Align = TextAlign.Center, GroupsDigits = true,
    };

    private void Open(int initialXp, int currentXp)
    {
        (Shown, ClaimButton.Usable, m_Band.Openness, m_Content.Alpha) = (true, true, 0, 0);
        if (Registry.TutorialStep == TutorialStep.LevelUp) Analytics.Instance.SendFunnelEventV2(FunnelEventV2.leveltutor);
        m_FocusMemory.Remember();
        Focus.Suggest(ClaimButton);
        // It opens by itself, as soon as the services have answered.
        HastyPresses.Ignore();
        Tweening.To(m_Band, static band => band.Openness, static (band, share) => band.Openness = share, 1, 0.35f, realTime: true).With(Ease.OutCubic);
        m_Content.FadeTo(1, 0.3f).After(0.15f);

        var first = Utility.GetLevel(initialXp, out var begun, out _, out _);
        var last = Utility.GetLevel(currentXp, out var reached, out _, out _);
        m_AnimationSequence = new Sequence();
        for (var level = first; level <= last; level++)
            AnimateLevelPass(level, level == first ? (float)begun : 0, level == last ? (float)reached : 1, (level - first) / (float)(last - first));
    }

    /// <summary>Animates the bar of one level.</summary>
    /// <param name="share">The part of the reward for the levels up to this one.</param>
    private void AnimateLevelPass(int level, float initialShare, float finalShare, float share)
    {
        var isLast = share == 1;
        m_AnimationSequence!
            .AppendCallback(() => InitData(level, initialShare, share))
            .Append(Tweening.To(m_ProgressFill, static bar => bar.Value, static (bar, value) => bar.Value = value, finalShare, FillSeconds, realTime: true))
            .AppendInterval(isLast ? 0 : PauseSeconds);
    }

    private void InitData(int level, float initialShare, float share)
    {
        var isLast = share == 1;
        Level = level;
        m_LevelText.Shown = isLast;
        m_LevelNumber.Text = isLast ? $"{{size}}{level}{{/size}}" : $"<shake>{level}</shake>";
        (m_OldLevel.Text, m_NewLevel.Text, m_ProgressFill.Value) = (Number(level), Number(level + 1), initialShare);
        m_XPText.Text = Localization.Localize("ID_XpX").Fill(Number(Utility.GetXpDifference(level, level + 1)));
        m_GoldText.Text = RewardWords.Money((int)(m_Reward.Coins * share), (int)(m_Reward.Diamonds * share));
        m_RewardTitle.Shown = share > 0;
        if (share == 0) return;
        m_GoldText.Scale = new Vector2(1.25f);
        m_GoldText.ScaleTo(1, 0.3f).With(Ease.OutCubic);
        m_Confetti.Burst(m_LevelNumber.Position);
        if (isLast) SoundManager.Instance.Celebrate(MenuSound.LevelUp);
        else SoundManager.Instance.Play(MenuSound.Upgrade, (int)(5 * share));
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
