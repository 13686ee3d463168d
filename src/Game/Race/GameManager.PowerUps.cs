using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race;

/// <summary>What the player has chosen for this one race.</summary>
public sealed partial class GameManager
{
    private readonly HashSet<PowerUpType> m_ActivePowerUps = [];

    public HashSet<PowerUpType> GetActivePowerUps() => [.. m_ActivePowerUps];

    /// <summary>With the start they are used up; a race that is called off before costs none.</summary>
    private void ConsumePowerUps()
    {
        if (m_ActivePowerUps.Count > 0) OnlineServicePF.ConsumePowerUps([.. m_ActivePowerUps]);
    }

    /// <summary>Fits them to the car.</summary>
    private void ActivatePowerUps()
    {
        m_ActivePowerUps.UnionWith(OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps());
        var drivetrain = UserCar?.VehicleControl;
        if (m_ActivePowerUps.Contains(PowerUpType.SuperNitro)) drivetrain?.EnableSuperNitro();
        if (m_ActivePowerUps.Contains(PowerUpType.SuperSpeed)) drivetrain?.EnableSuperCar();
        OnlineServicePF.PowerUpsBuyViewModel.Reset();
        PowerUpsSet?.Invoke();
    }
}
