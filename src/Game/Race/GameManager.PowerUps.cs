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
        m_ActivePowerUps.UnionWith(OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps());
        var drivetrain = UserCar?.VehicleControl;
        if (m_ActivePowerUps.Contains(PowerUpType.SuperNitro)) drivetrain?.EnableSuperNitro();
        if (m_ActivePowerUps.Contains(PowerUpType.SuperSpeed)) drivetrain?.EnableSuperCar();
        OnlineServicePF.PowerUpsBuyViewModel.Reset();
        PowerUpsSet?.Invoke();
    }
}
