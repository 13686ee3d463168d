using Duneshift.Game.Backend;

namespace Duneshift.Game.Store;

/// <summary>The player's fuel as last reported by the services.</summary>
public sealed class Fuel
{
    private Masked<int> m_CurrentFuel;

    /// <summary>Units in the tank; purchases and rewards may overfill it.</summary>
    public int CurrentFuel
    {
        get => m_CurrentFuel;
        set => m_CurrentFuel = value;
    }

    /// <summary>The amount up to which the tank refills.</summary>
    public int FuelCapacity { get; set; }

    /// <summary>Epoch seconds until which races need no fuel.</summary>
    public long LimitlessExpireTime { get; set; }

    /// <summary>Epoch seconds at which the present unit began to refill.</summary>
    public long FuelTime { get; set; } = OnlineServicePF.ServerTimeSecondsSinceEpoch;

    /// <summary>Epoch seconds at which the services started the current race.</summary>
    public long StartRaceTime { get; set; }

    /// <summary>Whether the last race's fuel serves the next one, unless the last one gets a result.</summary>
    public bool ComesBack { get; set; }

    public bool Offer { get; set; }

    public bool SpecialOffer { get; set; }

    /// <summary>
    /// Whether there is no fuel for the next race, which would earn less experience. False while offline, when the fuel isn't
    /// known.
    /// </summary>
    public bool IsEmpty => !ComesBack && IsUsedUp;

    /// <summary>The same if the last race gets a result before the next one begins.</summary>
    public bool IsUsedUp => OnlineServicePF.IsLoggedIn() && CurrentFuel <= 0 && GetLimitlessFuelRemainingSeconds() <= 0;

    /// <summary>Seconds to the next unit; negative once it is overdue.</summary>
    public int GetLoadRemainingSeconds() =>
        OnlineServicePF.FuelStoreSettings.LoadSeconds - (int)(OnlineServicePF.ServerTimeSecondsSinceEpoch - FuelTime);

    public int GetLimitlessFuelRemainingSeconds() =>
        (int)Math.Clamp(LimitlessExpireTime - OnlineServicePF.ServerTimeSecondsSinceEpoch, 0, int.MaxValue);

    internal void Parse(FuelModel model)
    {
        CurrentFuel = model.Fuel;
        FuelCapacity = model.FuelCapacity;
        LimitlessExpireTime = model.LimitlessExpireTime;
        FuelTime = model.FuelTime;
        StartRaceTime = model.StartRaceTime ?? StartRaceTime;
        ComesBack = model.ComesBack;
        Offer = model.Offer;
        SpecialOffer = model.SpecialOffer;
        OnlineServicePF.TriggerFuelUpdated();
    }

    /// <summary>Sets what there is for the next race in all.</summary>
    public void UpdateFuelLocally(int fuel)
    {
        (CurrentFuel, ComesBack) = (fuel, false);
        OnlineServicePF.TriggerFuelUpdated();
    }
}
