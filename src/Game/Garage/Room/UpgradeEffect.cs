using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>Sparks and a fanfare for an upgraded car.</summary>
internal sealed class UpgradeEffect(Component owner)
{
    private SceneObject? m_UpgradeParticle;

    public void Play(GameCar? car)
    {
        if (car == null || car.Object.Name != OnlineServicePF.LastUpgradedVehicle) return;
        // Who has gone on meanwhile would hear a fanfare for nothing.
        if (IngarageUI.Instance is { IsCarInFront: false }) return;
        SoundManager.Instance.Celebrate(MenuSound.Upgrade);
        if (ResourceManager.Instance.GameResources.UpgradeParticle is not { } template) return;
        m_UpgradeParticle ??= template.Copy(owner.Object);
        m_UpgradeParticle.SetPlace(car.Object.Position, car.Object.Rotation);
        m_UpgradeParticle.Active = false;
        m_UpgradeParticle.Active = true;
    }
}
