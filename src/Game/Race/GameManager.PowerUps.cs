using Duneshift.Game.Backend;
using Duneshift.Game.Store;

namespace Duneshift.Game.Race;

/// <summary>What the player has chosen for this one race.</summary>
public sealed partial class GameManager
{
    private readonly HashSet<PowerUpType> m_ActivePowerUps = [];

    public HashSet<PowerUpType> GetActivePowerUps() => [.. m_ActivePowerUps];

    /// <summary>Uses up the power-ups at the start. A race that is cancelled before that costs none.</summary>
    private void ConsumePowerUps()
    {
        if (m_ActivePowerUps.Count > 0) OnlineServicePF.ConsumePowerUps([.. m_ActivePowerUps]);
    }

    /// <summary>Applies them to the car.</summary>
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
