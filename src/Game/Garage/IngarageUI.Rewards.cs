using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>Short forwards by which panels show what the player has earned.</summary>
public sealed partial class IngarageUI
{
    private readonly RewardedVideos m_RewardedVideos;
    private readonly StorePurchases m_StorePurchases;
    private readonly CoinFlight m_CoinFlight;

    /// <summary>Raised when the animation starts, not when it ends.</summary>
    public event Action? FlyAnimationFinished;

    /// <summary>
    /// Animates a reward to its counter, which then shows the true balance. Must be called after the services have granted the
    /// reward; several can fly at once.
    /// </summary>
    /// <param name="type">What flies.</param>
    /// <param name="from">A place on the canvas, such as the <c>CanvasPosition</c> of the button that was pressed.</param>
    /// <param name="amount">How much of it was granted.</param>
    public void Animate(AnimationCurrencyType type, Vector2 from, int amount)
    {
        var (counter, picture) = type switch
        {
            AnimationCurrencyType.Diamond => (BalanceOf(diamond: true), 1),
            AnimationCurrencyType.Fuel => ((ICounter)GiftPanel.DailyPanel.UserFuel, 2),
            AnimationCurrencyType.ShopFuel => (ShopMainPanel.ShopPanel.FuelPanel.UserFuel, 2),
            _ => (BalanceOf(diamond: false), 0),
        };
        m_CoinFlight.Start(counter, ResourceManager.Instance.GameResources.CurrencySprites.ElementAtOrDefault(picture), from, amount);
        RefreshGUI();
        FlyAnimationFinished?.Invoke();
    }

    /// <summary>The one on the screen: while the driver is dressed, other balances take the bar's place.</summary>
    private Balance BalanceOf(bool diamond) => (MainCharacterCustomizationPanel.Shown, diamond) switch
    {
        (true, true) => MainCharacterCustomizationPanel.UserDiamond,
        (true, false) => MainCharacterCustomizationPanel.UserGold,
        (false, true) => TopPanel.UserDiamond,
        _ => TopPanel.UserGold,
    };

    /// <summary>Opens a window that the player hasn't asked for, as soon as there is no other.</summary>
    internal void Announce(Action open) => m_Surprises.Announce(open);

    /// <summary>Tells the player something as soon as no window is open: after the race, if the way there has begun.</summary>
    internal static void Announce(string title, string text) => Surprises.Announce(title, text);

    internal GiftReveal GiftReveal { get; }

    internal CarEntrance CarEntrance { get; }

    /// <summary>Whether a reward is still being shown.</summary>
    internal bool IsCelebrating => GiftReveal.Shown || m_CoinFlight.IsUnderWay || LevelUpPanel.Shown || CarEntrance.Shown;

    /// <summary>Presents the car in the room, which has just become the player's.</summary>
    internal void Present(UserGarage room, GameCar car) => CarEntrance.Begin(
        room, car, m_DoorLabels, m_BarScrims, CustomizationPanel, UserPanel, BottomPanel, MainFloating, MissionPanel, MissionNotifPanel, TopPanel, Tutorial);

    /// <summary>The picture of an amount of coins or diamonds.</summary>
    public static Texture? SelectGoldDiamondSprite(bool isGold, int amount) => RewardPicture.OfMoney(isGold, amount);

    /// <summary>Closes the list of gifts and shows the one just taken.</summary>
    private void RevealGift(ProcessedTitleDailyReward earned, string day)
    {
        GiftPanel.ClosePanel();
        // A second press on the gift must not reach the element below.
        HastyPresses.Ignore();
        // A car has its own entrance.
        if (earned is not { EarnedItems.Count: > 0, EarnedCO: 0, EarnedDI: 0 }) GiftReveal.Show(earned, day);
    }

    /// <summary>Opens the gifts of coins for videos.</summary>
    public void OnRewardedPressed() => OpenGifts(GarageScreen.GiftCash, "free_cash_rewards");

    /// <summary>The same for diamonds.</summary>
    public void OnDiamondRewardedPressed() => OpenGifts(GarageScreen.GiftDiamond, "free_diamond_rewards");

    private void OpenGifts(GarageScreen page, string category)
    {
        SoundManager.Instance.PlayButtonClick();
        if (!OnlineServicePF.IsLoggedIn())
        {
            ShowMessage(Localization.Localize("ID_Title"), Localization.Localize("ID_RewardsOflineText"));
            return;
        }

        // The way here may have begun at the question about missing fuel.
        CloseWindows();
        ChangeScreen(page, ScreenTransition.Modal);
        Analytics.Instance.SendTappedEvent(category);
    }

    private void OnNoAdsPressed()
    {
        if (!CheckOnline()) return;
        var shop = PracticeShop.Instance;
        if (shop.MayBuy(IAPItems.NoAds)) shop.InitiatePurchase(IAPItems.NoAds);
        else Tell(shop.IsInitialized ? "ID_OnItsWay" : BackendClient.Hindrance);
    }

    /// <summary>Tells the player that there are no more videos today.</summary>
    public void OpenNoMoreRewardedPopUp() => ShowMessage(Localization.Localize("ID_Free"), Localization.Localize("ID_NoMoreRewarded"));
}
