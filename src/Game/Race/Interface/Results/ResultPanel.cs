using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Menus;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>What the results of all races against the clock share: the slab, the player, and the three ways on.</summary>
public abstract class ResultPanel : Element
{
    protected const float Left = 96;

    protected const float ContentWidth = 820;

    /// <summary>What stands at the top and at the bottom needs so much room not to meet.</summary>
    protected const float LeastHeight = 980;

    private bool m_isExpEarned;

    protected ResultPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            MainBG = new ResultSlab { Anchor = Anchor.Fill, CatchesPointers = true },
            new Fitted
            {
                LeastHeight = LeastHeight,
                Children =
                [
                    ResultText = new Label
                    {
                        Dock = Anchor.TopLeft, Position = new Vector2(Left, -64), Size = new Vector2(880, 110),
                        FontSize = TextSize.Headline,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    },
                    UserProfilePic = new ProfilePicture { Dock = Anchor.BottomLeft, Position = new Vector2(Left, 178) },
                    PlayerNamePanel = new PlayerNamePanel { Dock = Anchor.BottomLeft, Position = new Vector2(Left + 108, 222) },
                    LevelUpPanel = new LevelUpPanel
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left + 108, 180), Size = new Vector2(ContentWidth - 108, 36),
                    },
                    new Row
                    {
                        Dock = Anchor.BottomLeft, Position = new Vector2(Left, 34), Spacing = 18,
                        Children =
                        [
                            RetryButton = new MainButton { Size = new Vector2(412, 100), OnClick = OnRetryPressed },
                            new Button
                            {
                                Size = new Vector2(264, 100), Icon = Icons.Garage, OnClick = OnExitPressed,
                            }.Localized("ID_Garage", GuiLocalize.CaseType.AllUpper),
                            new Button { Size = new Vector2(100), Icon = Icons.Settings, OnClick = OnSettingsPressed },
                            new FuelGauge(),
                        ],
                    },
                ],
            },
        ];
    }

    public ResultSlab MainBG { get; }

    public Label ResultText { get; }

    public ProfilePicture UserProfilePic { get; }

    public PlayerNamePanel PlayerNamePanel { get; }

    public LevelUpPanel LevelUpPanel { get; }

    public MainButton RetryButton { get; }

    public abstract void OnRetryPressed();

    public void OnExitPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.Instance!.GoToGarage(true);
    }

    public void OnSettingsPressed()
    {
        SoundManager.Instance.PlayButtonClick();
        IngameUI.Instance!.SettingsPanel.Open();
        Analytics.Instance.SendSettingsOpen();
    }

    protected override void OnStarted()
    {
        AspectRatioHandler.Instance.ResolutionChanged += MainBG.FitTo;
        LevelUpPanel.UpdatePanel(OnlineServicePF.MyXp, OnlineServicePF.MyXp);
    }

    protected override void OnDestroyed()
    {
        if (AspectRatioHandler.Instance is { } screen) screen.ResolutionChanged -= MainBG.FitTo;
    }

    /// <summary>Counts the race's experience once; the services tell the sum only with the next profile.</summary>
    protected void TakeExperience(int earned)
    {
        if (earned <= 0 || m_isExpEarned) return;
        m_isExpEarned = true;
        OnlineServicePF.MyXp += earned;
        LevelUpPanel.UpdatePanel(OnlineServicePF.MyXp - earned, OnlineServicePF.MyXp);
    }

    protected void ShowPlayer()
    {
        MainBG.FitTo(AspectRatioHandler.GetResolution());
        UserProfilePic.Show(OnlineServicePF.AvatarURL);
        PlayerNamePanel.UpdatePanel(Registry.LicensePlate);
        Focus.Suggest(RetryButton);
    }
}
