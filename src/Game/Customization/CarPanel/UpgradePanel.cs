/*
 * Lists the five upgrades of the present car and buys their next levels. A paid purchase is marked
 * in m_Pending, starts an UpgradeMoment, and sends its request after a delay; the answer then
 * confirms or stops that moment. A purchase by video is marked first too, but its moment begins
 * only once the level is granted. While a moment holds a row's score, refreshing leaves that score
 * alone, and the moment calls RefreshUpgrade when it lets go.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>
/// The page of upgrades. While a purchase waits for the services, no other is possible for the same car, and the scores change only
/// after they have confirmed it.
/// </summary>
public sealed class UpgradePanel : Element
{
    /// <summary>Time for the button's animation before the request is sent.</summary>
    private const float SecondsBeforeRequest = 0.7f;

    private const float HighestRow = 116;
    private const float SideRoom = 27;

    private readonly CustomizationPanel m_Panel;
    private readonly UpgradeItem[] m_UpgradeItems;

    /// <summary>What waits for the services' answer, by car: a watched video may wait for the connection for long.</summary>
    private readonly Dictionary<string, UpgradeItem> m_Pending = [];

    /// <summary>
    /// The latest animation, kept after it has run out; by then it holds no score, so it no longer
    /// keeps RefreshUpgrade from showing one.
    /// </summary>
    private UpgradeMoment? m_Moment;

    public UpgradePanel(CustomizationPanel panel)
    {
        (m_Panel, Anchor) = (panel, Anchor.Fill);
        // The order here is the order from top to bottom, and the one in which FirstKey searches.
        Children = m_UpgradeItems =
        [
            CreateRow(UpgradeManager.EnUpgradeType.Speed, Icons.Speed, "ID_Speed"),
            CreateRow(UpgradeManager.EnUpgradeType.Handling, Icons.Wheel, "ID_Handling"),
            CreateRow(UpgradeManager.EnUpgradeType.Braking, Icons.Brake, "ID_Braking"),
            CreateRow(UpgradeManager.EnUpgradeType.Nitro, Icons.Nitro, "ID_Nitro"),
            CreateRow(UpgradeManager.EnUpgradeType.Acceleration, Icons.Throttle, "ID_Acceleration"),
        ];
    }

    public IReadOnlyList<UpgradeItem> UpgradeItems => m_UpgradeItems;

    /// <summary>The first upgrade that can be bought.</summary>
    public Element? FirstKey => m_UpgradeItems.FirstOrDefault(row => row.HasNext)?.Button;

    private static IngarageUI Ui => IngarageUI.Instance!;

    private static GameCar? Car => GarageManager.Instance?.CurrentCar;

    /// <summary>
    /// Looks only at the present car, so an order for another car doesn't block this one.
    /// </summary>
    private UpgradeItem? Pending => Car is { } car ? m_Pending.GetValueOrDefault(car.Object.Name) : null;

    public void Refresh()
    {
        if (Car is not { } car) return;
        foreach (var row in m_UpgradeItems) RefreshUpgrade(car, row);
    }

    public void RefreshUpgrade(GameCar car, UpgradeItem upgrade)
    {
        var (name, stat) = (car.Object.Name, upgrade.UpgradeType);
        var most = OnlineServicePF.GetVehicleMaxUpgrades(name);
        var (level, next) = (0, 0);
        // Fills level and next by reference; the score below needs both.
        upgrade.HasNext = UpgradeManager.IsNextUpgradeAvailable(name, stat, most, ref level, ref next);
        // Until the catalogue has arrived, nobody knows how many levels there are.
        upgrade.IsComplete = !upgrade.HasNext && level > 0 && most > 0;
        // Without a moment the comparison is null != true, so the score is shown.
        if (m_Moment?.HoldsScoreOf(upgrade) != true) ShowScore(car, upgrade, level, next, most);
        if (upgrade.HasNext) ShowPrice(upgrade, name);
        // Another upgrade's button could be pressed by mistake, and the next screen's even more so.
        else if (Focus.Current == upgrade.Button || Focus.Current == upgrade.RewardedButton) Focus.Suggest(m_Panel.UpgradeTabButton);
        // Must come last: it depends on HasNext and IsComplete, and it cuts the text set by
        // ShowScore at its first tag, so that a folded row shows "45" instead of "45 +3".
        upgrade.UpdateVisibility(m_Panel.Closed || Ui.GarageScreen == GarageScreen.Shop);
    }

    public void UpdateItem(bool isClosed)
    {
        foreach (var row in m_UpgradeItems) row.UpdateVisibility(isClosed || Ui.GarageScreen == GarageScreen.Shop);
    }

    public void KillUpgradeAnimationOnCarChange()
    {
        // Stops the animation only. A request that is waiting or sent still goes through for its
        // own car, and the stopped moment ignores the confirmation. Stop may redraw its row with
        // the old car's values, so the rows need a Refresh for the new car.
        m_Moment?.Stop();
        m_Moment = null;
        ShowPending();
    }

    /// <inheritdoc cref="LookPanel.ForgetOrder"/>
    public void ForgetOrders()
    {
        // Forgets the orders without recalling them; answers that still arrive run their
        // callbacks.
        m_Pending.Clear();
        ShowPending();
    }

    /// <summary>Buys the next level, or tells the player what is missing for it.</summary>
    public void OnUpgradeButtonClicked(UpgradeItem row)
    {
        if (Car is not { } car || Pending != null) return;
        SoundManager.Instance.PlayButtonClick();
        var name = car.Object.Name;
        var diamonds = 0;
        var gold = UpgradeManager.GetUpgradePrice(name, row.UpgradeType, ref diamonds);
        // A price counts as diamonds whenever diamonds is above zero, otherwise as gold. During
        // the tutorial's upgrade step a player who can't pay gets no offer.
        if (Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(gold, diamonds, out var difference)) Upgrade(row, car);
        else if (!Ui.Tutorial.IsAtUpgrade) Ui.NotEnoughVirtualCurrencyOffer(diamonds > 0, diamonds > 0 ? diamonds : gold);
        Ui.Tutorial.OnUpgradePressed(isAffordable: difference >= 0);
        Analytics.Instance.SendShopItemTapped(ShopCategory.Upgrade, name, gold, diamonds, difference);
    }

    public void OnRewardedUpgradePressed(UpgradeItem row)
    {
        if (Car is not { } car || Pending != null) return;
        SoundManager.Instance.PlayButtonClick();
        var name = car.Object.Name;
        // Marked before the video starts, so that no second order for this car can begin
        // meanwhile.
        SetPending(name, row);
        OnlineServicePF.UnlockViaRewardedAdViewModel.UpgradeVehicleViaRewardedAd(name, row.UpgradeType, (_, level, _, _) =>
        {
            if (!Alive) return;
            SetPending(name, null);
            // The animation is left out if the player has moved on to another car. Otherwise
            // Confirm only stores the level at first, and the bar rises after the button's pop of
            // 0.3 + 0.5 + 0.3 = 1.1 seconds.
            if (car == Car) Begin(row, car).Confirm(level);
        }, () => OnRefused(name, null), () =>
        {
            // A skipped video only frees the buttons; unlike a refusal, it shows no message.
            if (Alive) SetPending(name, null);
        });
    }

    /// <summary>Disables the buttons for videos while none is available.</summary>
    public void UpdateRewardedButtonAvailability(bool available)
    {
        foreach (var row in m_UpgradeItems) row.RewardedButton.Usable = available && Pending == null;
    }

    public void AdjustPanelLayout(float headerHeight, float height)
    {
        // With a header of 60, a height of 640 gives (640 - 60) / 5 = 116, the full row; a height
        // of 500 gives 88.
        var row = MathF.Min(HighestRow, (height - headerHeight) / m_UpgradeItems.Length);
        for (var i = 0; i < m_UpgradeItems.Length; i++)
        {
            m_UpgradeItems[i].AdjustPanelLayout(row);
            // Y grows upwards, so lower rows have more negative values: -60, -176, -292 and so on
            // for a header of 60 and rows of 116.
            m_UpgradeItems[i].Y = -headerHeight - i * row;
        }

        Touch();
    }

    protected override void OnDraw(Painter painter)
    {
        // One line above each row but the first. The painter counts downwards, hence the changed
        // sign: a row at -176 gets a line from 175 to 177, centred on the border.
        foreach (var row in m_UpgradeItems.Skip(1))
            painter.Box(new Area(SideRoom, -row.Y - 1, painter.Area.Width - 2 * SideRoom, 2), Palette.Chalk.WithAlpha(0.08f), 0);
    }

    private UpgradeItem CreateRow(UpgradeManager.EnUpgradeType stat, Icon icon, string key)
    {
        var row = new UpgradeItem { UpgradeType = stat, Icon = icon };
        row.UpgradeNameText.Localized(key);
        row.Button.Clicked += () => OnUpgradeButtonClicked(row);
        row.RewardedButton.Clicked += () => OnRewardedUpgradePressed(row);
        return row;
    }

    /// <summary>Without a connection the levels are unknown; then the scores of the car's model are shown.</summary>
    private static void ShowScore(GameCar car, UpgradeItem upgrade, int level, int next, int most)
    {
        var stat = upgrade.UpgradeType;
        // The catalogue gives three different scores. The model's single score is used for all
        // three, which makes the gain zero and hides it. If neither is known, the bars and text
        // stay as they were.
        if (OnlineServicePF.GetCatalogItem(car.Object.Name) is { } item)
            upgrade.ShowScore(item.GetScore(stat, level), item.GetScore(stat, next), item.GetScore(stat, most));
        else if (car.VehicleControl?.GetScore(stat, -1) is { } score) upgrade.ShowScore(score, score, score);
        if (upgrade.HasNext) upgrade.AnimateProgress();
        else upgrade.ResetAnimation();
    }

    private static void ShowPrice(UpgradeItem upgrade, string car)
    {
        var diamonds = 0;
        var gold = UpgradeManager.GetUpgradePrice(car, upgrade.UpgradeType, ref diamonds);
        (upgrade.Button.Price, upgrade.Button.IsInDiamonds) = (diamonds > 0 ? diamonds : gold, diamonds > 0);
    }

    /// <summary>Upgrades the car for which the button was pressed, even if the player has moved on to another one.</summary>
    private void Upgrade(UpgradeItem row, GameCar car)
    {
        // Set before the delay, or a second press within it could order twice.
        SetPending(car.Object.Name, row);
        var moment = Begin(row, car);
        // At 0.7 seconds the button is still held large, after growing for 0.3. The moment is
        // passed along because m_Moment may be another one when the answer comes.
        Timers.After(SecondsBeforeRequest, () => UpgradePlayfab(row, car, moment));
    }

    private void UpgradePlayfab(UpgradeItem row, GameCar car, UpgradeMoment moment) => UpgradeManager.UpgradeCarPF(
        car, row.UpgradeType, OnlineServicePF.BuyItemPaymentType.Currency,
        (stat, level, gold, diamonds) =>
        {
            // Reported before the Alive check, so that a purchase counts even if the panel is
            // gone. The level is the new one: 3 is reported as a step from 2 to 3.
            Analytics.Instance.SendCarUpgrade($"{stat}", car.Object.Name, gold, diamonds, level - 1, level);
            Analytics.Instance.SendCurrencySpent(SourceOf(stat), gold, diamonds, isFinalDif: false);
            if (!Alive) return;
            SoundManager.Instance.PlayMoneySound();
            SetPending(car.Object.Name, null);
            moment.Confirm(level);
        },
        () => OnRefused(car.Object.Name, moment));

    private void OnRefused(string car, UpgradeMoment? moment)
    {
        if (!Alive) return;
        SetPending(car, null);
        // Stopped before Refresh, which would pass over the score of a row that is still held. A
        // refused video has no moment.
        moment?.Stop();
        Refresh();
        Ui.Tell(OnlineServicePF.PurchaseFailure);
    }

    private UpgradeMoment Begin(UpgradeItem row, GameCar car)
    {
        // The old moment must end before the new one is created: its end calls
        // ChangeUpgradeControl(false), which would otherwise undo the new one's call with true.
        m_Moment?.Stop();
        return m_Moment = new UpgradeMoment(m_Panel, row, car);
    }

    private void SetPending(string car, UpgradeItem? row)
    {
        // One order per car; a null row removes the car's entry, and does nothing if there is
        // none.
        if (row != null) m_Pending[car] = row;
        else m_Pending.Remove(car);
        ShowPending();
    }

    private void ShowPending()
    {
        var pending = Pending;
        // One pending order disables the buttons of all rows, but only its own row is marked as
        // pending.
        foreach (var row in m_UpgradeItems) (row.Button.IsPending, row.Button.Usable) = (row == pending, pending == null);
        UpdateRewardedButtonAvailability(AdManager.Instance.IsRewardedVideoAvailable());
    }

    /// <summary>
    /// Acceleration has no case of its own, so it and any value added later end in the default.
    /// </summary>
    private static EconomyCurrencySpent SourceOf(UpgradeManager.EnUpgradeType stat) => stat switch
    {
        UpgradeManager.EnUpgradeType.Speed => EconomyCurrencySpent.UpgradeSpeed,
        UpgradeManager.EnUpgradeType.Handling => EconomyCurrencySpent.UpgradeHandling,
        UpgradeManager.EnUpgradeType.Braking => EconomyCurrencySpent.UpgradeBraking,
        UpgradeManager.EnUpgradeType.Nitro => EconomyCurrencySpent.UpgradeNitro,
        _ => EconomyCurrencySpent.UpgradeAcceleration,
    };
}
