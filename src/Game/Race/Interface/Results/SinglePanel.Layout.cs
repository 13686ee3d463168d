/*
 * Builds the elements of the endless race's result and keeps those that the rest of the class
 * fills, hides and animates. Both groups start transparent, so only the title and what surrounds
 * it can be seen until CountIn sets their Alpha to 1 and slides their parts in. OnFrame also reads
 * GoldGroup.Alpha and refreshes no numbers while it is 0, so that value is a state as well as a
 * look.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Race.Interface;

public sealed partial class SinglePanel
{
    /// <summary>
    /// Given to both the base panel and the Fitted below, so that the two work from the same
    /// height.
    /// </summary>
    private const float LeastHeight = 980;

    public SinglePanel() : base(LeastHeight)
    {
        // An endless road has no finish: a crash ends the race.
        // A test drive pays less for the same points.
        ResultText.Localized(GameManager.IsTestDriveMode ? "ID_TestDrive" : "ID_RaceOver", GuiLocalize.CaseType.AllUpper);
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
                            Total = new CoinTotal(),
                        ],
                    },
                    ScoreGroup = new Row
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -608), Alpha = 0,
                        Children =
                        [
                            Score = new ResultFigure("ID_Score", 250, Palette.Chalk, "ID_PointsX"),
                            Best = new ResultFigure("ID_Best", 250, Palette.Chalk, "ID_PointsX"),
                            Rank = new ResultFigure("ID_Rank", 160, Palette.Chalk),
                            Experience = new ResultFigure("ID_Xp", 160, Palette.Green, "+{0}"),
                        ],
                    },
                    ConnectInternetText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -470), Size = new Vector2(ContentWidth, 80),
                        Wraps = true, Color = Palette.Gold, Shown = false,
                    }.Localized("ID_YouAreOfflineCheckInternet"),
                    FPSText = new Label
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left, 2), Size = new Vector2(ContentWidth, 28), FontSize = TextSize.Label,
                        Color = Palette.Ash,
                    },
                ],
            },
        ];
    }

    /// <summary>The coins by their source, and their sum.</summary>
    public Layout GoldGroup { get; }

    /// <summary>
    /// The figures stand side by side, so CountIn moves them in by the short FigureWay instead of
    /// the rows' RowWay.
    /// </summary>
    public Layout ScoreGroup { get; }

    /// <summary>
    /// Hidden by CheckItems when the race had no time in the opposing lane, whether or not the
    /// player is logged in.
    /// </summary>
    public ResultRow OpposingLaneMain { get; }

    public ResultRow Overtakes { get; }

    public ResultRow Distance { get; }

    public Element LineSeperator { get; }

    public CountingLabel TotalGoldText => Total.Amount;

    /// <summary>Where coins begin to fly.</summary>
    public Element GoldFlyRect => Total.Sign;

    public ResultFigure Score { get; }

    public ResultFigure Best { get; }

    /// <summary>
    /// Counts from 1 while the leaderboard's Position counts from 0, so Position 0 shows as 1. An
    /// unranked player gets -1.
    /// </summary>
    public ResultFigure Rank { get; }

    public ResultFigure Experience { get; }

    /// <summary>
    /// Lies where the coin rows would be. ShowRecords shows it when the player is logged out and
    /// hides most rows then, so the two don't overlap.
    /// </summary>
    public Label ConnectInternetText { get; }

    /// <summary>Shows the frame rate of the race, for developers.</summary>
    public Label FPSText { get; }

    /// <summary>
    /// Private, so other classes reach only its amount and its sign, through TotalGoldText and
    /// GoldFlyRect.
    /// </summary>
    private CoinTotal Total { get; }
}
