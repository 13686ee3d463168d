using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Progression;

/// <summary>Announces the special gift that is granted together with today's.</summary>
public sealed class DailySpecialPopUp : Element
{
    private readonly Plate m_Window;
    private readonly Label m_DayText;
    private readonly Image m_RewardIcon;
    private readonly Label m_RewardText;
    private readonly Confetti m_Confetti;

    /// <param name="claim">Claims today's gifts.</param>
    public DailySpecialPopUp(Action claim)
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Ink.WithAlpha(0.72f), CatchesPointers = true },
            m_Confetti = new Confetti(),
            m_Window = new Plate
            {
                Size = new Vector2(720, 640), Color = new Color(38, 38, 41), CastsShadow = true,
                Children =
                [
                    m_DayText = new Label
                    {
                        Anchor = Anchor.Top, Y = -80, Size = new Vector2(640, 80), FontSize = TextSize.Title,
                        Weight = FontWeight.ExtraBold, Leans = true,
                        Align = TextAlign.Center,
                    },
                    m_RewardIcon = new Image { Anchor = Anchor.Top, Y = -250, Size = new Vector2(220), KeepsAspect = true },
                    m_RewardText = new Label
                    {
                        Anchor = Anchor.Top, Y = -420, Size = new Vector2(640, 100), FontSize = TextSize.Headline,
                        Weight = FontWeight.ExtraBold, Leans = true,
                        Align = TextAlign.Center, GroupsDigits = true, Color = Palette.Gold,
                    },
                    ClaimButton = new MainButton { Anchor = Anchor.Bottom, Y = 96, Icon = Icons.Gift, OnClick = () =>
                        {
                            Shown = false;
                            claim();
                        } }
                        .Localized("ID_Claim", GuiLocalize.CaseType.AllUpper),
                ],
            },
        ];
    }

    public MainButton ClaimButton { get; }

    /// <param name="day">The day of the round, counted from 1.</param>
    /// <param name="views">The rewards in it.</param>
    public void Open(int day, IReadOnlyList<TitleDailyRewardView> views)
    {
        Shown = true;
        m_DayText.Text = $"{Localization.Localize("ID_Day", GuiLocalize.CaseType.AllUpper)} {day}";
        m_RewardIcon.Texture = RewardPicture.Of(views);
        m_RewardText.Text = RewardWords.Of(views);
        m_Window.Scale = Vector2.Zero;
        m_Window.ScaleTo(1, 0.3f).With(Ease.OutBack);
        m_Confetti.Burst(Vector2.Zero);
        Focus.Suggest(ClaimButton);
    }
}
