/*
 * Lists what a reward contains, with the car's picture, name and five bars on top and the
 * remaining contents in a line below. InitPanel only stores the reward and sets the title, so it
 * has to be called before the window is filled. FillStore then looks for a car in the reward, and
 * hides the bars and shortens the window where there is nothing to show.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>All contents of an offer: the car with its values, and the rest below.</summary>
public sealed class StoreInfoPopup : StorePopup
{
    private const float FullHeight = 660;
    private const float HeightWithoutMoney = 540;

    /// <summary>
    /// The order has to match the scores in FillStore, which are assigned to the bars by index. A
    /// new entry here needs a score at the same place there.
    /// </summary>
    private static readonly (Icon Icon, string Key)[] m_Stats =
    [
        (Icons.Speed, "ID_Speed"), (Icons.Throttle, "ID_Acceleration"), (Icons.Wheel, "ID_Handling"), (Icons.Brake, "ID_Braking"),
        (Icons.Nitro, "ID_Nitro"),
    ];

    private readonly Label m_TitleText;
    private readonly Image m_CarImage;
    private readonly Label m_CarName;
    private readonly Label m_Money;
    private readonly StatBar[] m_Bars;
    private ProcessedTitleDailyReward m_Data = new();

    public StoreInfoPopup() : base(Window(1180, FullHeight)) => Fill(
        CreateCloseButton(),
        m_TitleText = new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(56, -40), Size = new Vector2(900, 60), FontSize = TextSize.MainButton,
            Weight = FontWeight.ExtraBold, Leans = true,
        },
        new Plate
        {
            Dock = Anchor.TopLeft, Position = new Vector2(56, -124), Size = new Vector2(520, 360), Color = Palette.Chalk.WithAlpha(0.07f),
            Children =
            [
                m_CarImage = new Image { Anchor = Anchor.Fill, Margin = new Edges(30, 60, 30, 10), KeepsAspect = true },
                m_CarName = new Label
                {
                    Dock = Anchor.TopLeft, Position = new Vector2(24, -20), Size = new Vector2(470, 50), FontSize = TextSize.Balance,
                    Weight = FontWeight.ExtraBold,
                },
            ],
        },
        new Column
        {
            Dock = Anchor.TopRight, Position = new Vector2(-56, -124), Spacing = 14,
            Children = m_Bars = [.. m_Stats.Select(stat => new StatBar(stat.Icon, stat.Key))],
        },
        m_Money = new Label
        {
            Anchor = Anchor.AlongBottom, Y = 84, Size = new Vector2(-112, 60), FontSize = TextSize.MainButton, Weight = FontWeight.ExtraBold,
            GroupsDigits = true,
        });

    /// <summary>
    /// The flag only selects the title; the contents are treated alike.
    /// </summary>
    internal void InitPanel(ProcessedTitleDailyReward data, bool isSpecial) =>
        InitPanel(data, Localization.Localize(isSpecial ? "ID_InfoSpecial" : "ID_InfoLimited", GuiLocalize.CaseType.AllUpper));

    internal void InitPanel(ProcessedTitleDailyReward data, string title) => (m_Data, m_TitleText.Text) = (data, title);

    protected override void FillStore()
    {
        var names = Goods.Name(m_Data);
        m_CarImage.Texture = Goods.PictureOf(m_Data);
        m_CarImage.Shown = m_CarImage.Texture != null;
        // The first earned item that the catalogue knows is taken as the car. Further ones only
        // appear by name in the line below.
        var item = m_Data.EarnedItems.Select(OnlineServicePF.GetCatalogItem).FirstOrDefault(item => item != null);
        // Relies on the car's name being first in the list.
        m_CarName.Text = item == null ? "" : names[0];
        // With a car, its name is left out here because it stands over the picture. Without one,
        // the line holds all names.
        m_Money.Text = string.Join("      ", item == null ? names : names[1..]);
        // A reward that is only a car leaves this line empty, and the window shrinks from 660 to
        // 540.
        MainPanel.Size = MainPanel.Size with { Y = m_Money.Text.Length > 0 ? FullHeight : HeightWithoutMoney };
        // Empty without a car, which is why the loop checks the item before it reads a score.
        float[] scores = item == null
            ? []
            : [item.GetTopSpeedScore(0), item.GetAccelerationScore(0), item.GetHandlingScore(0), item.GetBrakingScore(0), item.GetNitroScore(0)];
        for (var i = 0; i < m_Bars.Length; i++)
        {
            // Set on each filling, since the same window may show a reward with a car after one
            // without.
            m_Bars[i].Shown = item != null;
            if (item != null) m_Bars[i].Value = scores[i];
        }
    }
}
