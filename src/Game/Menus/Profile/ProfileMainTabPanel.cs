using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

/// <summary>A page of the profile.</summary>
public abstract class ProfileMainTabPanel : Element
{
    private string m_PlayerId = "";

    protected ProfileMainTabPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    /// <summary>Shows what the player may choose from; the page changes it in place.</summary>
    public virtual void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel) { }

    public virtual void UpdatePanel(bool visible) => Shown = visible;

    /// <summary>Says whose profile it is.</summary>
    public virtual void SetPlayerId(string playerId) { }

    /// <summary>Asks for a profile. Answers about somebody who was looked at before come to nothing.</summary>
    protected void Request(string playerId, Action<Profile> show)
    {
        m_PlayerId = playerId;
        OnlineServicePF.GetProfileCustom(playerId, withGold: false, withGarageWorth: true,
            profile => IfStillShown(playerId, () => show(profile)));
    }

    protected void IfStillShown(string playerId, Action show)
    {
        if (Alive && playerId == m_PlayerId) show();
    }
}
