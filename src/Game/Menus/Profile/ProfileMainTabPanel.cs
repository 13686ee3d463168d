using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;

namespace Duneshift.Game.Menus;

/// <summary>A page of the profile.</summary>
public abstract class ProfileMainTabPanel : Element
{
    private const float FadeSeconds = 0.12f;

    private string m_PlayerId = "";
    private DelayedCall? m_NextTry;

    protected ProfileMainTabPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    /// <summary>Shows what the player may choose from; the page changes it in place.</summary>
    public virtual void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel) { }

    public virtual void UpdatePanel(bool visible)
    {
        Shown = visible;
        if (!visible) return;
        Alpha = 0;
        this.FadeTo(1, FadeSeconds);
    }

    /// <summary>Says whose profile it is.</summary>
    public virtual void SetPlayerId(string playerId) { }

    /// <summary>Nobody waits for the profile any longer.</summary>
    public void StopAsking() => m_NextTry?.Cancel();

    /// <summary>Asks for a profile until it arrives. Answers about a player who was shown before are ignored.</summary>
    /// <param name="playerId">Empty for the player's own before the first login, which then tells who that is.</param>
    /// <param name="show">With the answer.</param>
    /// <param name="callIfGone">There is no such player any more.</param>
    protected void Request(string playerId, Action<Profile> show, Action? callIfGone = null)
    {
        if (playerId.Length == 0) playerId = OnlineServicePF.PlayFabId;
        m_PlayerId = playerId;
        m_NextTry?.Cancel();
        m_NextTry = Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, () => Request(playerId, show, callIfGone), this);
        OnlineServicePF.GetProfileCustom(playerId, withGold: false, withGarageWorth: true, profile => IfStillShown(playerId, () =>
        {
            m_NextTry?.Cancel();
            show(profile);
        }), () => IfStillShown(playerId, () =>
        {
            m_NextTry?.Cancel();
            callIfGone?.Invoke();
        }));
    }

    protected void IfStillShown(string playerId, Action show)
    {
        if (Alive && playerId == m_PlayerId) show();
    }
}
