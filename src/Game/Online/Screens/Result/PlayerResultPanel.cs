using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Online.Screens;

/// <summary>One player's side of the result, with the outcome and the rewards.</summary>
public sealed class PlayerResultPanel : Element, ICounter
{
    private const float SideMargin = 64;

    /// <summary>Above the middle of the screen.</summary>
    private const float UsualTop = 330;

    /// <summary>What the player has stands in the upper right corner.</summary>
    private const float BalancesHeight = 100;

    private readonly Element m_TopContainer;
    private readonly Element m_BottomContainer;
    private readonly ProfilePicture m_Photo;
    private readonly RacerName m_Name;
    private readonly Label m_Outcome;
    private readonly Label m_Experience;
    private readonly ProgressBar m_Level;
    private readonly Label m_Trophies;
    private readonly RematchTab m_RaceAgainBadge;
    private readonly bool m_IsPlayer;
    private int m_TrophyChange;
    private bool m_AnalyticsSent;

    public PlayerResultPanel(bool isPlayer)
    {
        (Anchor, m_IsPlayer) = (Anchor.Fill, isPlayer);
        var (dock, align, side, pivot) = isPlayer
            ? (Anchor.Left, TextAlign.Left, 1, new Vector2(0, 1))
            : (Anchor.Right, TextAlign.Right, -1, Vector2.One);
        Children =
        [
            m_TopContainer = new Element
            {
                Anchor = dock, X = SideMargin * side,
                Children =
                [
                    ProfileButton = new PhotoButton { Pivot = pivot, Size = new Vector2(184), OnClick = OpenProfile },
                    m_Photo = new ProfilePicture { Pivot = pivot, Size = new Vector2(184), FrameWidth = 8 },
                    m_Name = new RacerName { IsPlayer = isPlayer, Align = align, Pivot = pivot, Y = -200 },
                ],
            },
            m_BottomContainer = new Element
            {
                Anchor = dock, X = SideMargin * side,
                Children =
                [
                    m_Outcome = new Label
                    {
                        Pivot = pivot, Size = new Vector2(400, 80), FontSize = TextSize.Title, Weight = FontWeight.ExtraBold, Leans = true, Align = align,
                    },
                    new Label
                    {
                        Pivot = pivot, Y = -112, Size = new Vector2(280, 28), FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Align = align,
                        Color = Palette.Paper,
                    }
                        .Localized("ID_Xp", GuiLocalize.CaseType.AllUpper),
                    m_Experience = new Label
                    {
                        Pivot = pivot, Y = -136, Size = new Vector2(280, 56), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold, Leans = true,
                        Align = align, Color = Palette.Green,
                    },
                    m_Level = new ProgressBar { Pivot = pivot, Y = -206, Size = new Vector2(280, 10), Shown = isPlayer },
                    m_Trophies = new Label
                    {
                        Pivot = pivot, Y = -222, Size = new Vector2(172, 28), FontSize = TextSize.Label, Weight = FontWeight.SemiBold, Align = align,
                        Color = Palette.Paper,
                    },
                    Earnings = new DuelEarnings { Pivot = pivot, Position = new Vector2(180 * side, -112), Shown = !MultiplayerManager.IsBetSystemActive },
                ],
            },
            m_RaceAgainBadge = new RematchTab(isPlayer),
        ];
    }

    public Element Sign => m_Photo;

    /// <summary>The photo leads to the racer's profile.</summary>
    public Pressable ProfileButton { get; }

    /// <summary>The earnings. After races for a stake, they are only shown for the player, when known.</summary>
    public DuelEarnings Earnings { get; }

    /// <summary>Not used: the opponent's coins have no counter.</summary>
    public int InFlight { get; set; }

    public void Swell()
    {
        Tweening.Kill(m_Photo, complete: true);
        m_Photo.ScaleTo(1.06f, 0.08f).Loop(2, LoopKind.Yoyo);
    }

    /// <param name="level">The level; 0 or less if it isn't known.</param>
    public void InitPanel(MultiplayerParticipant? racer, int level) => m_Name.Show(racer?.Name ?? default, level, racer?.Country ?? -1);

    /// <param name="win">Nothing for a draw, or if there is no result or none yet.</param>
    /// <param name="skillCoins">What the driving has earned.</param>
    /// <param name="finishCoins">What the place has earned.</param>
    /// <param name="gainedExp">Nothing as long as it isn't known.</param>
    public void UpdateStats(bool? win, int skillCoins, int finishCoins, int? gainedExp, int totalXp, Texture? photo)
    {
        m_Photo.ShowPicture(photo);
        (var color, var key) = win switch
        {
            true => (Palette.Green, "ID_Win"),
            false => (Palette.Red, "ID_Loss"),
            _ => (Palette.Paper, "ID_Draw"),
        };
        m_Photo.FrameColor = m_Outcome.Color = color;
        m_Outcome.Text = win == null && GameManager.Instance is not { IsDraw: true } ? "" : Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        Earnings.Coins = (skillCoins, finishCoins);
        m_Trophies.Text = m_TrophyChange == 0 ? "" : $"{Localization.Localize("ID_Trophies")} {m_TrophyChange:+0;-0}";
        m_Experience.Text = gainedExp is { } gained ? $"+{gained}" : "–";
        var level = Utility.GetLevel(totalXp, out var share, out _, out _);
        var isSameLevel = Utility.GetLevel(totalXp - (gainedExp ?? 0), out var before, out _, out _) == level;
        (m_Level.Next, m_Level.Value) = ((float)share, isSameLevel ? (float)before : 0);
        if (m_AnalyticsSent || skillCoins + finishCoins <= 0) return;
        m_AnalyticsSent = true;
        Analytics.Instance.SendMultiCoin(skillCoins, finishCoins);
    }

    /// <summary>Lists what a race for a stake has brought the player.</summary>
    /// <param name="result">As the services have settled it.</param>
    /// <param name="prize">What the player has won. It includes their own stake.</param>
    public void TellStake(UpdateScoreResult result, int prize)
    {
        // A draw gives the stake back, and pays for the finish.
        var finish = result.Winner == EnWinner.Draw ? result.playerBaseCoins : 0;
        var stake = result.playerBaseCoins - prize - finish;
        Earnings.Add("ID_Prize", prize);
        // Where only one of the two had placed a stake, the result tells so instead of speaking of its return to both.
        if (stake != 0 || result.Shortfall != Shortfall.Stake) Earnings.Add("ID_Bet", stake);
        Earnings.Add("ID_FinishBonus", finish);
        Earnings.Add("ID_Overtakes", result.playerExtraCoins);
        Earnings.Shown = true;
        m_TrophyChange = result.TrophyChange;
    }

    /// <summary>Shows that this player wants another race.</summary>
    public void AnimatePlayAgain() => m_RaceAgainBadge.Open();

    public void HidePlayAgain() => m_RaceAgainBadge.Shown = false;

    protected override void OnArrange()
    {
        var squareness = AspectRatioHandler.SquarenessOf(Width / Height);
        var top = MathF.Min(UsualTop + 120 * squareness, Height / 2 - BalancesHeight);
        (m_TopContainer.Y, m_BottomContainer.Y) = (top, 28 + 90 * squareness);
        m_TopContainer.Scale = m_BottomContainer.Scale = new Vector2(MathF.Min(1, top / UsualTop));
    }

    private void OpenProfile()
    {
        if ((m_IsPlayer ? MultiplayerManager.User : MultiplayerManager.Opponent) is not { Id.Length: > 0 } racer) return;
        SoundManager.Instance.PlayButtonClick();
        var profile = IngameUI.Instance!.ProfileMainPanel;
        profile.SetPlayerId(racer.Id, m_IsPlayer);
        profile.UpdatePanel(true);
    }

    /// <summary>Lies behind the photo, around which its light is seen.</summary>
    private sealed class PhotoButton : Pressable
    {
        private const float Gap = 10;

        protected override float Overhang => Gap + 2;

        protected override void OnDraw(Painter painter)
        {
            if (Hover > 0) painter.Frame(painter.Area.Inset(-Gap), Palette.Chalk.WithAlpha(0.5f * Hover), 4, Measure.Radius + 8);
        }
    }

    /// <summary>Slides in from the racer's side of the screen.</summary>
    private sealed class RematchTab : Element
    {
        private const float TabWidth = 288;

        public RematchTab(bool isLeft)
        {
            (Dock, Shown, Size) = (isLeft ? Anchor.BottomLeft : Anchor.BottomRight, false, new Vector2(TabWidth, 72));
            Position = new Vector2(isLeft ? -TabWidth : TabWidth, 150);
        }

        public void Open()
        {
            if (Shown) return;
            Shown = true;
            this.MoveXTo(0, 0.5f).With(Ease.OutCubic);
        }

        protected override void OnDraw(Painter painter)
        {
            painter.Box(painter.Area, Palette.Green);
            painter.Caption(
                painter.Area, Localization.Localize("ID_Ready", GuiLocalize.CaseType.AllUpper),
                TextSize.Button, FontWeight.ExtraBold, Palette.Ink, Icons.Check);
        }
    }
}
