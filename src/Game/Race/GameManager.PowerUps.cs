using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race;

/// <summary>What the player has chosen for this one race.</summary>
public sealed partial class GameManager
{
    private readonly HashSet<PowerUpType> m_ActivePowerUps = [];

    public HashSet<PowerUpType> GetActivePowerUps() => [.. m_ActivePowerUps];

    public void ConsumeAndActivatePowerUps()
    {
        var selected = OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps();
        if (selected.Count > 0) OnlineServicePF.ConsumePowerUps(selected);
        m_ActivePowerUps.UnionWith(selected);
        var drivetrain = UserCar?.VehicleControl;
        if (m_ActivePowerUps.Contains(PowerUpType.SuperNitro)) drivetrain?.EnableSuperNitro();
        if (m_ActivePowerUps.Contains(PowerUpType.SuperSpeed)) drivetrain?.EnableSuperCar();
        OnlineServicePF.PowerUpsBuyViewModel.Reset();
        PowerUpsSet?.Invoke();
    }
}
