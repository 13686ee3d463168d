/*
 * Shows one leaderboard place as a row with rank, avatar, flag, name, car and points. The
 * constructor builds the child elements once, and UpdateLeaderboardData refills them, so one row
 * can present different items over time. ShowOwnWithoutPlace goes through the same update and then
 * replaces rank, points and car with a hint. OnDraw paints only the ground and frames, choosing
 * them by Item and IsPinned. IsInCoins has to be set before an update, since it is read only
 * there.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Menus;

/// <summary>A row of a leaderboard.</summary>
public sealed class LeaderboardUserItem : Pressable
{
    public const float RowWidth = 1792;

    private static readonly Color m_Gold = new(249, 209, 62);
    private static readonly Color m_OddGround = new(25, 26, 26, 197);
    private static readonly Color m_EvenGround = new(10, 11, 11, 174);

    private readonly Label m_RankText;
    private readonly Image m_Flag;
    private readonly Image m_UserCar;
    private readonly Label m_CarName;
    private readonly Label m_WayToPlace;

    public LeaderboardUserItem()
    {
        Size = new Vector2(RowWidth, 80);
        Children =
        [
            m_RankText = CreateNumber(new Vector2(24, 0), 130),
            UserProfile = new ProfilePicture { Dock = Anchor.Left, X = 170, Size = new Vector2(66), Expires = true },
            m_Flag = new Image { Dock = Anchor.Left, X = 266, Size = new Vector2(39, 26), Radius = 3, Covers = true },
            NameText = new Label { Dock = Anchor.Left, X = 328, Size = new Vector2(500, 60), Weight = FontWeight.SemiBold },
            // Higher than the row, since there is free space around the car in its picture.
            m_UserCar = new Image { Dock = Anchor.Left, X = 840, Size = new Vector2(260, 108), KeepsAspect = true },
            m_CarName = new Label { Dock = Anchor.Left, X = 1096, Size = new Vector2(260, 60), FontSize = TextSize.Button, Color = Palette.Paper },
            PointsText = CreateNumber(new Vector2(RowWidth - 34 - 420, 0), 420),
            m_WayToPlace = new Label { Dock = Anchor.Right, X = -34, Size = new Vector2(920, 60), Align = TextAlign.Right, Color = Palette.Paper },
        ];
    }

    public ProfilePicture UserProfile { get; }

    public Label NameText { get; }

    public Label PointsText { get; }

    /// <summary>Whether scores are amounts of coins. Then no cars are shown.</summary>
    public bool IsInCoins { get; set; }

    /// <summary>Whether this is the player's own row, which stays below the list.</summary>
    public bool IsPinned { private get; init; }

    /// <summary>
    /// Holds what the last update was given; OnDraw reads its Position and IsMyself for the ground
    /// and frame.
    /// </summary>
    public Leaderboard.LeaderboardItem? Item { get; private set; }

    /// <summary>
    /// The slanted bars of a pinned row reach 17 units past its right edge (3 of gap plus 14 of
    /// width), which stays within these 20.
    /// </summary>
    protected override float Overhang => 20;

    /// <summary>
    /// With null, only Item changes and a redraw is requested: the texts and pictures of the
    /// previous item stay, and hiding the row is left to the caller.
    /// </summary>
    public void UpdateLeaderboardData(Leaderboard.LeaderboardItem? item)
    {
        Item = item;
        Touch();
        if (item == null) return;
        // The board may still have older values than the player's own.
        var (name, avatar, country) = item.IsMyself
            ? (OnlineServicePF.OwnName, OnlineServicePF.AvatarURL, OnlineServicePF.CountryUnCode)
            : (item.Name, item.AvatarUrl, item.Country);
        var color = item.Position == 0 ? m_Gold : Palette.Chalk;
        // Position counts from zero, so 0 gives the gold first place with its picture, and 4 gives
        // "5.".
        m_RankText.Text = item.Position == 0 ? $"#1. {TextPictures.First}" : $"{item.Position + 1}.";
        NameText.Text = $"{name}";
        PointsText.Text = IsInCoins ? $"{ResourceManager.Instance.ConvertKString(item.Score)} {TextPictures.Coin}" : $"{item.Score}";
        m_RankText.Color = NameText.Color = PointsText.Color = UserProfile.FrameColor = color;
        m_Flag.Texture = CountryManager.Instance.GetFlag(country);
        m_Flag.Shown = m_Flag.Texture != null;
        // In coin mode the car stays null, which empties the title and hides the picture below,
        // just as for a car without an icon.
        var car = IsInCoins ? null : VehicleRepository.Instance.GetCarInfo(VehicleRepository.Instance.GetCarNameFromId(item.VehicleId));
        (m_UserCar.Texture, m_CarName.Text) = (car?.CarIcon, car?.Title ?? "");
        m_UserCar.Shown = m_UserCar.Texture != null;
        UserProfile.Show(avatar);
        // Clears the hint that ShowOwnWithoutPlace may have left when the row is used for a ranked
        // item again.
        m_WayToPlace.Text = "";
    }

    /// <param name="way">How to get onto the board.</param>
    public void ShowOwnWithoutPlace(string way)
    {
        // The update must come first, because it writes rank, points and car and empties the hint.
        // Only the player's name, avatar and flag are kept from it. The hint is 920 wide and ends
        // 34 before the right edge, so it starts at 1792 - 34 - 920 = 838 and covers the columns
        // of car and points, which are therefore emptied.
        UpdateLeaderboardData(new Leaderboard.LeaderboardItem { IsMyself = true });
        (m_RankText.Text, PointsText.Text, m_WayToPlace.Text) = ("–", "", way);
        (m_UserCar.Shown, m_CarName.Text) = (false, "");
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        if (IsPinned) painter.Box(area, Palette.Key);
        else painter.Box(area, Item?.Position % 2 == 1 ? m_OddGround : m_EvenGround, Measure.InnerRadius);
        if (Hover > 0) painter.Box(area, Palette.Chalk.WithAlpha(0.07f * Hover), Measure.InnerRadius);
        if (IsPinned || Item?.IsMyself == true) painter.Frame(area, m_Gold, 3, IsPinned ? Measure.Radius : Measure.InnerRadius);
        if (IsFocused) painter.Frame(area, Palette.Orange, 3, Measure.InnerRadius);
        if (!IsPinned) return;
        painter.Leaning(new Area(-17, 20, 14, area.Height - 40), m_Gold, 2);
        painter.Leaning(new Area(area.Right + 3, 20, 14, area.Height - 40), m_Gold, 2);
    }

    private static Label CreateNumber(Vector2 position, float width) => new()
    {
        Dock = Anchor.Left, Position = position, Size = new Vector2(width, 60), FontSize = TextSize.Balance,
        Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Right, GroupsDigits = true,
    };
}
