using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>The strip of cars, the price of the chosen one, and the main button.</summary>
public sealed class BottomPanel : Element
{
    private const float RaisedY = 76;
    private const float LoweredY = -100;
    private const float SlideSeconds = 0.15f;
    private const float VideoButtonGap = 24;

    private readonly Element m_PanelRect;

    public BottomPanel()
    {
        Anchor = Anchor.Fill;
        Children =
        [
            AdButton = new VideoButton
            {
                Dock = Anchor.BottomRight, Y = 252, Shown = false, OnClick = () => IngarageUI.Instance!.OnAdButtonPressed(),
            },
            BuyButton = new PriceKey
            {
                Dock = Anchor.BottomRight, Y = 252, Size = new Vector2(330, 80), HasGlass = true, Shown = false,
                OnClick = () => IngarageUI.Instance!.CarSale.TryBuyCurrentCar(),
            },
            RewardedButton = new VideoButton
            {
                Dock = Anchor.BottomRight, Y = 160, Shown = false, OnClick = () => IngarageUI.Instance!.OnCarAdButtonPressed(),
            },
            m_PanelRect = new Element
            {
                Anchor = Anchor.AlongBottom, Y = RaisedY, Size = new Vector2(0, 164),
                Children =
                [
                    CarsPanel = new CarsPanel(),
                    ShopButton = new Button
                    {
                        Dock = Anchor.Left, X = 40, Size = new Vector2(300, 112), Icon = Icons.Car, FontSize = TextSize.Row,
                        OnClick = () => IngarageUI.Instance!.OnCarsPressed(),
                    }
                        .Localized("ID_Dealer", GuiLocalize.CaseType.AllUpper),
                    UserFuel = new FuelGauge { Dock = Anchor.Right, X = -404, Shown = false },
                    NextButton = new PriceButton { Dock = Anchor.Right, Bleeds = true, OnClick = () => IngarageUI.Instance!.OnNextPressed() },
                ],
            },
            CarsPanel.Heading,
            CarsPanel.VariantGroup,
        ];
    }

    public CarsPanel CarsPanel { get; }

    public Button ShopButton { get; }

    public PriceButton NextButton { get; }

    /// <summary>Offers a test drive for videos.</summary>
    public VideoButton AdButton { get; }

    /// <summary>Sells the car while the main button starts a test drive in it.</summary>
    public PriceKey BuyButton { get; }

    /// <summary>Offers the car for videos.</summary>
    public VideoButton RewardedButton { get; }

    public FuelGauge UserFuel { get; }

    /// <summary>Whether the fuel is shown. Hidden again by every new screen.</summary>
    public bool FuelActive { get => UserFuel.Shown; set => UserFuel.Shown = value; }

    public void InitPanel() => UpdatePanel();

    /// <summary>Lays the bar out for the present screen.</summary>
    public void UpdatePanel()
    {
        var screen = IngarageUI.Instance!.GarageScreen;
        ShopButton.Shown = screen == GarageScreen.Main;
        NextButton.Shown = screen != GarageScreen.Loading;
        FuelActive = false;
        if (screen != GarageScreen.Shop)
        {
            AdButton.Shown = BuyButton.Shown = RewardedButton.Shown = NextButton.Locked = false;
            (NextButton.Price, NextButton.IsPending) = (null, false);
        }

        UpdateNextButtonState(screen);
        CarsPanel.UpdatePanel();
    }

    public void UpdateNextButtonState(GarageScreen screen)
    {
        var key = screen switch
        {
            GarageScreen.Main or GarageScreen.ModeSelection => "ID_Next",
            GarageScreen.BetModeSelection or GarageScreen.MapSelection or GarageScreen.ChallengeMode => "ID_Race",
            GarageScreen.Shop when NextButton.Price == null => "ID_Buy",
            _ => null,
        };
        if (key != null) NextButton.Text = Localization.Localize(key, GuiLocalize.CaseType.AllUpper);
        // Don't take the focus from a window, nor from rewards in the list of missions.
        if (NextButton.Shown && IngarageUI.Instance is { IsCovered: false, MissionPanel.Closed: true }) Focus.Suggest(NextButton);
    }

    /// <summary>The dealer's offer for the current car.</summary>
    /// <param name="price">Coins.</param>
    /// <param name="diamondPrice">Diamonds, which count before coins.</param>
    /// <param name="unlockLevel">The level that opens the car.</param>
    /// <param name="testDriveCount">Videos still to watch for a test drive.</param>
    /// <param name="isOwned">Whether the player has the car.</param>
    /// <param name="isRewardedOpen">Whether videos alone can earn the car.</param>
    public void UpdateCarPrice(int price, int diamondPrice, int unlockLevel, int testDriveCount, bool isOwned, bool isRewardedOpen)
    {
        var isLocked = !isOwned && OnlineServicePF.MyLevel < unlockLevel;
        var level = $"{Localization.Localize("ID_Level", GuiLocalize.CaseType.AllUpper)} {unlockLevel}";
        var car = GarageManager.Instance?.CurrentCar?.Object.Name ?? "";

        BuyButton.Shown = false;
        AdButton.Shown = testDriveCount > 0 && !isOwned;
        if (AdButton.Shown) UpdateTestButtonText(OnlineServicePF.GetTestDriveAdCount(car) - testDriveCount);

        RewardedButton.Shown = isRewardedOpen && !isOwned;
        RewardedButton.Locked = isLocked;
        RewardedButton.Text = isLocked ? level : Localization.Localize("ID_Free", GuiLocalize.CaseType.AllUpper);
        RewardedButton.Watched = OnlineServicePF.RewardedAdCountersModel.GetWatchedRewardedAdCountForItem(car);
        RewardedButton.Needed = OnlineServicePF.GetPriceRewardedAd(car);

        NextButton.Locked = isLocked;
        NextButton.Text = isLocked ? level : Localization.Localize("ID_Buy", GuiLocalize.CaseType.AllUpper);
        NextButton.IsInDiamonds = diamondPrice > 0;
        // Offline the price isn't known.
        NextButton.Price = diamondPrice > 0 ? diamondPrice : price > 0 ? price : null;
    }

    public void UpdateTestButtonText(int testDriveCount)
    {
        AdButton.Text = Localization.Localize("ID_TestDrive", GuiLocalize.CaseType.AllUpper);
        AdButton.Watched = testDriveCount;
        AdButton.Needed = OnlineServicePF.GetTestDriveAdCount(GarageManager.Instance?.CurrentCar?.Object.Name ?? "");
    }

    /// <summary>Changes the button to start the test drive, after enough videos were watched.</summary>
    public void UpdateEligibleTextDriveUi()
    {
        BuyButton.Shown = !NextButton.Locked && NextButton.Price != null;
        (BuyButton.Text, BuyButton.Price, BuyButton.IsInDiamonds) = (NextButton.Text, NextButton.Price, NextButton.IsInDiamonds);
        AdButton.Shown = NextButton.Locked = false;
        NextButton.Price = null;
        NextButton.Text = Localization.Localize("ID_Drive", GuiLocalize.CaseType.AllUpper);
    }

    /// <summary>Disables the offers for videos while none is available.</summary>
    public void UpdateRewardedButtonAvailability(bool isActive) => AdButton.Usable = RewardedButton.Usable = isActive;

    public void UpdateBottomPanelLocalization() => UpdatePanel();

    /// <summary>Animates the bar out of the screen or back.</summary>
    public Tween AnimatePanel(bool toBottom) =>
        m_PanelRect.MoveYTo(toBottom ? LoweredY : RaisedY, SlideSeconds).With(Ease.InSine);

    /// <summary>Whether the bar is outside the screen, as beneath screens that cover the room.</summary>
    public bool IsLowered => m_PanelRect.Y < LoweredY + 1;

    /// <summary>Hides the bar without animation.</summary>
    public void Lower() => m_PanelRect.Y = LoweredY;

    /// <summary>Moves the offers aside as the car's panel opens.</summary>
    protected override void OnLateFrame() =>
        AdButton.X = BuyButton.X = RewardedButton.X = -IngarageUI.Instance!.CustomizationPanel.Width - CustomizationPanel.TabsWidth - VideoButtonGap;
}
