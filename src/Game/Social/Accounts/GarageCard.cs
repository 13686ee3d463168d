using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Social;

/// <summary>One of the two garages between which the player must choose.</summary>
internal sealed class GarageCard : Plate
{
    private readonly Label m_Name;
    private readonly Label m_Date;
    private readonly Label m_Gold;
    private readonly Image m_Car;
    private readonly MainButton m_Main;
    private readonly Button m_Other;

    /// <param name="title">The key of its heading.</param>
    /// <param name="loss">The key of the text that says what the player loses by choosing it.</param>
    /// <param name="choice">The key of the button's text.</param>
    public GarageCard(string title, string loss, string choice, Action choose)
    {
        (Size, Color) = (new Vector2(498, 394), new Color(52, 52, 55));
        Children =
        [
            new Heading
            {
                Dock = Anchor.TopLeft, Position = new Vector2(26, -22), Size = new Vector2(300, 30),
            }.Localized(title, GuiLocalize.CaseType.AllUpper),
            m_Date = new Label
            {
                Dock = Anchor.TopRight, Position = new Vector2(-24, -22), Size = new Vector2(170, 30), FontSize = TextSize.Label, Weight = FontWeight.SemiBold,
                Align = TextAlign.Right,
            },
            m_Car = new Image { Dock = Anchor.TopRight, Position = new Vector2(-16, -76), Size = new Vector2(220, 120), KeepsAspect = true },
            m_Name = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(26, -88), Size = new Vector2(230, 40), FontSize = TextSize.Balance, Weight = FontWeight.ExtraBold,
                Leans = true,
            },
            m_Gold = new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(26, -138), Size = new Vector2(230, 50), FontSize = TextSize.Balance,
                Weight = FontWeight.ExtraBold,
                GroupsDigits = true,
            },
            new Label
            {
                Dock = Anchor.AlongTop, Y = -214, Size = new Vector2(-40, 34), FontSize = TextSize.Label, Weight = FontWeight.SemiBold,
                Align = TextAlign.Center,
                Color = Palette.Gold,
            }.Localized(loss),
            m_Main = new MainButton { Anchor = Anchor.Bottom, Y = 78, Size = new Vector2(446, 92), Icon = null, FontSize = TextSize.Balance, OnClick = choose }
                .Localized(choice, GuiLocalize.CaseType.AllUpper),
            m_Other = new Button { Anchor = Anchor.Bottom, Y = 78, Size = new Vector2(446, 92), FontSize = TextSize.Balance, OnClick = choose }
                .Localized(choice, GuiLocalize.CaseType.AllUpper),
        ];
    }

    public Pressable Button => m_Main.Shown ? m_Main : m_Other;

    /// <param name="isMain">Whether it is the more valuable one.</param>
    public void Show(DriverName name, string date, int gold, string car, bool isMain)
    {
        m_Name.Text = $"{name}";
        m_Date.Text = date;
        m_Gold.Text = $"{TextPictures.Coin} {gold}";
        m_Car.Texture = VehicleRepository.Instance.GetCarInfo(car)?.CarIcon;
        m_Car.Shown = m_Car.Texture != null;
        (m_Main.Shown, m_Other.Shown) = (isMain, !isMain);
    }
}
