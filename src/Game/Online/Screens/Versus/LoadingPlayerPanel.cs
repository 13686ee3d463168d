using System.ComponentModel;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Online.Screens;

/// <summary>The player's side before a duel. It shows the effect of power-ups at once.</summary>
public sealed class LoadingPlayerPanel() : VersusCard(isMirrored: false)
{
    private const float CountSeconds = 0.5f;

    private Tween? m_AnimateSequence;

    /// <summary>Raised when the car's values have changed.</summary>
    public event Action? Changed;

    private static OwnedVehicle OwnCar => OnlineServicePF.GetOwnedVehicle(MultiplayerManager.UserCar) ?? new OwnedVehicle(MultiplayerManager.UserCar);

    public void SetPlayerInfo()
    {
        Photo.Show(OnlineServicePF.AvatarURL);
        Racer.Show(OnlineServicePF.OwnName, OnlineServicePF.MyLevel, OnlineServicePF.CountryUnCode);
        Results.Show(OnlineServicePF.LastMatchesBits, OnlineServicePF.MyMultiplayerRaceCount);
        var car = OwnCar;
        Car.Show(car.Name);
        ShowCar(car, isSecret: false);
        UpdateItems(grows: true);
    }

    protected override void OnEnabled()
    {
        OnlineServicePF.PowerUpsBuyViewModel.SuperNitro.PropertyChanged += OnPowerUpChanged;
        OnlineServicePF.PowerUpsBuyViewModel.SuperSpeed.PropertyChanged += OnPowerUpChanged;
    }

    protected override void OnDisabled()
    {
        OnlineServicePF.PowerUpsBuyViewModel.SuperNitro.PropertyChanged -= OnPowerUpChanged;
        OnlineServicePF.PowerUpsBuyViewModel.SuperSpeed.PropertyChanged -= OnPowerUpChanged;
    }

    private void OnPowerUpChanged(object? sender, PropertyChangedEventArgs change)
    {
        if (change.PropertyName == nameof(PowerUpBuyViewModel.State)) UpdateItems(grows: false);
    }

    private void UpdateItems(bool grows)
    {
        var own = Score(OwnCar);
        var boosted = Score(Boost(OwnCar, OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps()));
        foreach (var stat in Stats) stat.Show(own.Of(stat.UpgradeType), boosted.Of(stat.UpgradeType), grows);
        Car.IsBoosted = boosted.ScoreOverall > own.ScoreOverall;
        m_AnimateSequence?.Kill();
        m_AnimateSequence = Tweening.To(
            Car, static c => c.Overall, static (c, v) => c.Overall = v, 1000 * boosted.ScoreOverall, CountSeconds, realTime: true);
        Changed?.Invoke();
    }

    private static MatchmakingCustomDataModel.VehicleStatScores Score(OwnedVehicle car) =>
        new MatchmakingCustomDataModel { VehicleData = car }.GetVehicleStatScores();

    /// <summary>The car as it will race.</summary>
    private static OwnedVehicle Boost(OwnedVehicle car, HashSet<PowerUpType> powerUps)
    {
        var speed = powerUps.Contains(PowerUpType.SuperSpeed) ? Config.Instance.GetSuperCarSettings() : null;
        var nitro = powerUps.Contains(PowerUpType.SuperNitro) ? Config.Instance.GetNitroSettings() : null;
        return new OwnedVehicle(car.Name)
        {
            LevelSpeed = car.LevelSpeed + (speed?.UpTopSpeed ?? 0),
            LevelAcceleration = car.LevelAcceleration + (speed?.UpAcceleration ?? 0),
            LevelBrake = car.LevelBrake + (speed?.UpBraking ?? 0),
            LevelHandling = car.LevelHandling + (speed?.UpHandling ?? 0),
            LevelNitro = car.LevelNitro + (speed?.UpNitro ?? 0) + (nitro?.UpNitro ?? 0),
        };
    }
}
