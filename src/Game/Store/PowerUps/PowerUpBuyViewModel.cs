using System.ComponentModel;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>The state of a power-up's button before a race. If the player owns none, a press buys one.</summary>
public sealed class PowerUpBuyViewModel : INotifyPropertyChanged
{
    private readonly PowerUpInventoryModel m_PowerUpInventory;
    private PowerUpButtonState _state;

    public PowerUpBuyViewModel(PowerUpType type, PowerUpInventoryModel powerUpInventory)
    {
        (PowerUpType, m_PowerUpInventory) = (type, powerUpInventory);
        m_PowerUpInventory.PropertyChanged += OnInventoryChanged;
    }

    public event PropertyChangedEventHandler? PropertyChanged;

    /// <summary>Raised when the power-up was bought for the next race.</summary>
    public event Action? Bought;

    /// <summary>Raised when a purchase failed while the button is still visible.</summary>
    public event Action? BuyFailed;

    public PowerUpType PowerUpType { get; }

    public int OwnedCount => m_PowerUpInventory.GetOwnedPowerUpCount(PowerUpType);

    public int PriceCO => Price?.Coins ?? 0;

    public int PriceDI => Price?.Diamonds ?? 0;

    /// <summary>1 if it costs diamonds, 0 for coins. Also the number of the currency's icon in texts.</summary>
    public int PriceType => PriceDI >= PriceCO ? 1 : 0;

    /// <summary>Whether the player can't afford another one.</summary>
    public bool IsTooDear => Missing > 0;

    public PowerUpButtonState State
    {
        get => _state;
        set
        {
            _state = value;
            OnPropertyChanged(nameof(State));
        }
    }

    /// <summary>
    /// What the player lacks for another one. Includes the stake: without it, the services wouldn't let them start the race.
    /// </summary>
    private int Missing =>
        Inventory.Instance.HasEnoughVirtualCurrencyForItemPrice(PriceCO + MultiplayerManager.Stake, PriceDI, out var left) ? 0 : -left;

    private VCPrice? Price => OnlineServicePF.PowerUpPrices.GetValueOrDefault(PowerUpType);

    /// <summary>The category in reports about spent money.</summary>
    public static EconomyCurrencySpent SourceOf(PowerUpType type) =>
        type == PowerUpType.SuperNitro ? EconomyCurrencySpent.NitroPowerUp : EconomyCurrencySpent.SuperSpeedPowerUp;

    /// <summary>Handles a press on the button.</summary>
    /// <param name="popUpString">The amount that is missing, or an empty text.</param>
    /// <returns>False if the player can't afford it.</returns>
    public bool TryChangeState(out string popUpString)
    {
        popUpString = "";
        switch (State)
        {
            case PowerUpButtonState.NeedBuy or PowerUpButtonState.WaitingConfirm:
                if (IsTooDear)
                {
                    var missing = $"{TextPictures.Money(inDiamonds: PriceType == 1)}{Missing}";
                    popUpString = Localization.Localize("ID_YouNeed", GuiLocalize.CaseType.AllUpper).Fill(missing);
                    State = PowerUpButtonState.NeedBuy;
                    return false;
                }

                if (State == PowerUpButtonState.NeedBuy) State = PowerUpButtonState.WaitingConfirm;
                else Buy();
                break;
            case PowerUpButtonState.Selected:
                ReportEquipped(false);
                State = PowerUpButtonState.UnSelected;
                break;
            case PowerUpButtonState.UnSelected:
                ReportEquipped(true);
                State = PowerUpButtonState.Selected;
                break;
        }

        return true;
    }

    public void Reset() => State = OwnedCount <= 0 ? PowerUpButtonState.NeedBuy : PowerUpButtonState.UnSelected;

    private void Buy()
    {
        var (coins, diamonds) = (PriceCO, PriceDI);
        State = PowerUpButtonState.WaitingResponse;
        OnlineServicePF.BuyPowerUp(PowerUpType, isBought =>
        {
            if (isBought) Analytics.Instance.SendCurrencySpent(SourceOf(PowerUpType), coins, diamonds, isFinalDif: false);
            // If the player has left the screen, the power-up is kept for another race.
            if (State != PowerUpButtonState.WaitingResponse) return;
            if (isBought)
            {
                ReportEquipped(true);
                State = PowerUpButtonState.Selected;
                Bought?.Invoke();
                return;
            }

            Reset();
            BuyFailed?.Invoke();
        });
    }

    private void ReportEquipped(bool isEquipped) => Analytics.Instance.SendConsumableTapped(
        PowerUpType == PowerUpType.SuperNitro ? Consumable.SuperNitro : Consumable.SuperSpeed, isEquipped, MultiplayerManager.SelectedRoom);

    private void OnPropertyChanged(string propertyName) => PropertyChanged?.Invoke(this, new PropertyChangedEventArgs(propertyName));

    private void OnInventoryChanged(object? sender, PropertyChangedEventArgs change)
    {
        if (change.PropertyName != nameof(PowerUpInventoryModel.SetOwnedPowerUpCount)) return;
        // The purchase has succeeded, but its answer got lost: the next press must not buy another one.
        if (OwnedCount > 0 && State is PowerUpButtonState.NeedBuy or PowerUpButtonState.WaitingConfirm) Reset();
        OnPropertyChanged(nameof(OwnedCount));
    }
}
