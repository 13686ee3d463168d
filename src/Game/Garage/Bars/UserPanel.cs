/*
 * Shows who the player is in the garage, and opens the profile when pressed. The constructor
 * builds the children once; RefreshGui then copies name, experience and picture from
 * OnlineServicePF into them, so new values appear only after another call. The connection is
 * checked in OnFrame instead, which swaps the level and its bar for the offline notice.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>The player's picture, name and level, which open the profile, and the button for the leaderboards.</summary>
public sealed class UserPanel : Pressable
{
    private const float DigitWidth = 16;
    private const float BarGap = 14;

    private readonly NumberLabel m_Level;
    private readonly Element m_Offline;

    public UserPanel()
    {
        (Dock, Size) = (Anchor.TopLeft, new Vector2(380, 108));
        // The level and the offline notice have the same position, so only one may be shown at a
        // time. The last two buttons start at 392 and 476, beyond the panel's width of 380, so its
        // highlight doesn't cover them.
        Children =
        [
            UserProfilePic = new ProfilePicture { Dock = Anchor.TopLeft, Position = new Vector2(36, -16), Size = new Vector2(76) },
            PlayerNamePanel = new PlayerNamePanel { Dock = Anchor.TopLeft, Position = new Vector2(128, -16), Size = new Vector2(232, 40) },
            m_Level = new NumberLabel { Dock = Anchor.TopLeft, Position = new Vector2(128, -58), Size = new Vector2(56, 32), FontSize = TextSize.Button },
            LevelProgressBar = new ProgressBar { Dock = Anchor.TopLeft },
            m_Offline = new Element
            {
                Dock = Anchor.TopLeft, Position = new Vector2(128, -58), Size = new Vector2(232, 32), Shown = false,
                Children =
                [
                    new Image { Dock = Anchor.Left, Size = new Vector2(26), Icon = Icons.Warn, Color = Palette.Gold },
                    new Label
                    {
                        Anchor = Anchor.Fill, Margin = new Edges(36, 0, 0, 0), FontSize = TextSize.Button, Weight = FontWeight.SemiBold, Color = Palette.Gold,
                    }.Localized("ID_Offline"),
                ],
            },
            LeaderboardButton = new LeaderboardButton { Dock = Anchor.TopLeft, Position = new Vector2(392, -16) },
            SocialButton = new SocialButton { Dock = Anchor.TopLeft, Position = new Vector2(476, -16) },
        ];
    }

    public ProfilePicture UserProfilePic { get; }

    public PlayerNamePanel PlayerNamePanel { get; }

    public ProgressBar LevelProgressBar { get; }

    public LeaderboardButton LeaderboardButton { get; }

    public SocialButton SocialButton { get; }

    public void RefreshGui()
    {
        PlayerNamePanel.UpdatePanel(OnlineServicePF.OwnName);
        m_Level.Value = Utility.GetLevel(OnlineServicePF.MyXp, out var share, out _, out _);
        LevelProgressBar.Value = (float)share;
        // The bar starts behind the level's digits and ends at 337 however long the number is.
        // With the level at 128, two digits give 128 + 32 + 14 = 174 and a width of 163; three
        // give 190 and 147.
        var barStart = m_Level.X + $"{m_Level.Value}".Length * DigitWidth + BarGap;
        (LevelProgressBar.Position, LevelProgressBar.Size) = (new Vector2(barStart, -70), new Vector2(337 - barStart, 10));
        UserProfilePic.Show(OnlineServicePF.AvatarURL);
    }

    /// <summary>The notice of a lost connection is soon gone, but others can't be raced as long as it lasts.</summary>
    protected override void OnFrame()
    {
        m_Offline.Shown = !BackendClient.IsReachable;
        // Derived from the notice, so that the two can't overlap. RefreshGui may still set their
        // values while they are hidden.
        m_Level.Shown = LevelProgressBar.Shown = !m_Offline.Shown;
    }

    protected override void OnUsed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngarageUI.Instance!.OpenProfile();
        Analytics.Instance.SendTappedEvent("profile", "main");
    }

    protected override void OnDraw(Painter painter)
    {
        // Leaves 348 by 96 of the panel's 380 by 108 for highlight and focus frame.
        var area = painter.Area.Inset(new Edges(24, 6, 8, 6));
        painter.Box(area, Palette.Chalk.WithAlpha(0.1f * Hover));
        if (IsFocused) painter.Frame(area, Palette.Orange, 3);
    }
}
