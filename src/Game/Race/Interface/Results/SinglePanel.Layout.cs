using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Core;
using Duneshift.Game.Menus;

namespace Duneshift.Game.Race.Interface;

public sealed partial class SinglePanel
{
    private const float ContentWidth = 820;

    public SinglePanel()
    {
        // An endless road has no finish: a crash ends the race.
        ResultText.Localized("ID_RaceOver", GuiLocalize.CaseType.AllUpper);
        RetryButton.Icon = Icons.Retry;
        RetryButton.Localized("ID_Retry", GuiLocalize.CaseType.AllUpper);
        Children =
        [
            new Fitted
            {
                LeastHeight = LeastHeight,
                Children =
                [
                    GoldGroup = new Column
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -204), Alpha = 0,
                        Children =
                        [
                            OpposingLaneMain = new ResultRow(Icons.OpposingLane, "ID_OpposingLane"),
                            Overtakes = new ResultRow(Icons.Overtake, "ID_Overtakes"),
                            Distance = new ResultRow(Icons.Road, "ID_Distance"),
                            LineSeperator = new Image { Size = new Vector2(ContentWidth, 2), Color = Palette.Chalk.WithAlpha(0.2f) },
                            Total = CreateTotal(),
                        ],
                    },
                    ScoreGroup = new Row
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -608), Alpha = 0,
                        Children =
                        [
                            Score = new ResultFigure("ID_Score", Palette.Chalk, "ID_PointsX"),
                            Best = new ResultFigure("ID_Best", Palette.Chalk, "ID_PointsX"),
                            Rank = new ResultFigure("ID_Rank", Palette.Chalk),
                            Experience = new ResultFigure("ID_Xp", Palette.Green, "+{0}"),
                        ],
                    },
                    ConnectInternetText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -470), Size = new Vector2(ContentWidth, 80),
                        Wraps = true, Color = Palette.Gold, Shown = false,
                    }.Localized("ID_YouAreOfflineCheckInternet"),
                    LevelUpPanel = new LevelUpPanel
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left + 108, 180),
                        Size = new Vector2(ContentWidth - 108, 36),
                    },
                ],
            },
        ];
    }

    /// <summary>The coins by their source, and their sum.</summary>
    public Layout GoldGroup { get; }

    public Layout ScoreGroup { get; }

    public ResultRow OpposingLaneMain { get; }

    public ResultRow Overtakes { get; }

    public ResultRow Distance { get; }

    public Element LineSeperator { get; }

    public CountingLabel TotalGoldText { get; private set; } = null!;

    /// <summary>Where coins begin to fly.</summary>
    public Element GoldFlyRect { get; private set; } = null!;

    public ResultFigure Score { get; }

    public ResultFigure Best { get; }

    public ResultFigure Rank { get; }

    public ResultFigure Experience { get; }

    public Label ConnectInternetText { get; }

    public LevelUpPanel LevelUpPanel { get; }

    private Element Total { get; }

    private Element CreateTotal() => new()
    {
        Size = new Vector2(ContentWidth, 170),
        Children =
        [
            new Label { Dock = Anchor.Left, Size = new Vector2(300, 50), Color = Palette.Paper }.Localized("ID_CoinsEarned"),
            TotalGoldText = new CountingLabel
            {
                Dock = Anchor.Right, Size = new Vector2(430, 150), FontSize = TextSize.Reward, Weight = FontWeight.ExtraBold,
                Leans = true,
                Color = Palette.Gold, Align = TextAlign.Right,
            },
            GoldFlyRect = new Image { Anchor = Anchor.Right, X = -150, Size = new Vector2(66), Icon = Icons.Coin, Color = Palette.Gold },
        ],
    };
}
