using Duneshift.Game.Backend;

namespace Duneshift.Game.Progression;

/// <summary>Drive until the tank is empty.</summary>
public sealed class SpendAllFuelMission : BooleanTrackingMission
{
    /// <summary>The capacity is 0 until the services have reported the fuel.</summary>
    public override bool GetValue() => Progress > 0.99f || OnlineServicePF.Fuel is { FuelCapacity: > 0, CurrentFuel: 0 };

    /// <summary>Checked during the race too, because the tank may refill before its end.</summary>
    public override void OnGameUpdate(float deltaTime) => CheckWinCondition();

    public override void OnGameEnd(EnWinner winner, MissionManager.GameMode mode) => CheckWinCondition();
}
