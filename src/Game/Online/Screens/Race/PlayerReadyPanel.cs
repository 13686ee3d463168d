using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;
using Duneshift.Game.Menus;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Online.Screens;

/// <summary>A racer before the start: who it is, how many races were won, and whether the car is ready.</summary>
public sealed class PlayerReadyPanel : Element
{
    private const float Left = 176;

    private readonly ProfilePicture m_Photo;
    private readonly Label m_PlayerName;
    private readonly Image m_Flag;
    private readonly Label m_ReadyText;
    private readonly Image m_CarImage;
    private readonly Career m_Career;
    private readonly bool m_IsPlayer;
    private bool m_Ready;

    public PlayerReadyPanel(bool isPlayer)
    {
        (m_IsPlayer, Size) = (isPlayer, new Vector2(620, 176));
        Children =
        [
            new Plate { Anchor = Anchor.Fill, IsGlass = true },
            m_Photo = new ProfilePicture { Dock = Anchor.Left, X = 24, Size = new Vector2(128) },
            m_PlayerName = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(Left, -18), Size = new Vector2(226, 42), FontSize = TextSize.Balance, Weight = FontWeight.Bold,
            },
            m_Flag = new Image { Dock = Anchor.TopLeft, Position = new Vector2(Left, -68), Size = new Vector2(36, 24), Covers = true },
            m_ReadyText = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(Left + 50, -63), Size = new Vector2(380, 34), FontSize = TextSize.Button,
                Weight = FontWeight.ExtraBold,
            },
            m_Career = new Career { Dock = Anchor.BottomLeft, Position = new Vector2(Left, 14), Size = new Vector2(426, 48) },
            m_CarImage = new Image
            {
                Anchor = Anchor.TopRight, Position = new Vector2(-112, -52), Size = new Vector2(400, 200), KeepsAspect = true,
                Shown = false,
            },
        ];
        TellReady(isReady: false);
    }

    /// <param name="country">By the UN's numbers.</param>
    public void UpdateRacer(DriverName playerName, int country, Texture? car)
    {
        m_PlayerName.Text = $"{playerName with { IsMe = m_IsPlayer }}";
        m_Flag.Texture = CountryManager.Instance.GetFlag(country);
        m_Flag.Shown = m_Flag.Texture != null;
        m_ReadyText.X = m_Flag.Shown ? Left + 50 : Left;
        m_CarImage.Texture = car;
    }

    /// <param name="photo">Like the counts it may come late.</param>
    public void UpdateStats(Texture? photo, int winCount, int matchCount, bool ready)
    {
        m_Photo.ShowPicture(photo);
        m_Career.Counts = (winCount, matchCount);
        if (ready && !m_Ready) SetOpponentReady();
    }

    /// <summary>Marks the player as ready. This can't be undone.</summary>
    private void SetOpponentReady()
    {
        m_Ready = m_CarImage.Shown = true;
        TellReady(isReady: true);
        Scale = new Vector2(0.9f);
        this.ScaleTo(1, 0.12f).With(Ease.OutBack);
    }

    private void TellReady(bool isReady)
    {
        m_ReadyText.Text = isReady
            ? "\u2713 " + Localization.Localize("ID_Ready", GuiLocalize.CaseType.AllUpper)
            : Localization.Localize("ID_WaitingForOpponentResponse");
        m_ReadyText.Color = isReady ? Palette.Green : Palette.Paper;
    }

    /// <summary>Wins, races, and the share of the one in the other.</summary>
    private sealed class Career : Element
    {
        private const float Gap = 26;
        private const float NameGap = 10;

        public (int Wins, int Races) Counts { get; set => Change(ref field, value); } = (-1, -1);

        protected override void OnDraw(Painter painter)
        {
            var (wins, races) = Counts;
            var share = races <= 0 ? "-" : Utility.TellShare(wins / (float)races);
            // A share explains itself, and three names would leave too little room for the figures of veterans.
            var figures = new[] { (IngameUI.ConvertMinusString(wins), Caption("ID_WinCount")), (IngameUI.ConvertMinusString(races), Caption("ID_Races")), (share, "") }
                .Select(figure => (
                    Number: Texts.Lay(figure.Item1, new TextFormat(TextSize.Row, FontWeight.ExtraBold, Leans: true)),
                    Name: Texts.Lay(figure.Item2, new TextFormat(TextSize.Label, FontWeight.SemiBold))))
                .ToList();
            var width = figures.Sum(figure => figure.Number.Width + NameGap + figure.Name.Width + Gap) - Gap;
            painter.Transform(Matrix3x2.CreateScale(MathF.Min(1, painter.Area.Width / width), new Vector2(0, 24)));
            var x = 0f;
            foreach (var (number, name) in figures)
            {
                // After a number many languages would bend the name.
                painter.Text(name, new Vector2(x, 27 - name.Height / 2), Palette.Paper);
                painter.Text(number, new Vector2(x + name.Width + NameGap, 24 - number.Height / 2), Palette.Chalk);
                x += number.Width + NameGap + name.Width + Gap;
            }

            painter.EndTransform();
        }

        private static string Caption(string key) => Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
    }
}
