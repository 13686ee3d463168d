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

    /// <summary>Shows the player's options. The page changes this object directly.</summary>
    public virtual void InitPanel(ExpressionsEquipmentViewModel equipmentViewModel) { }

    public virtual void UpdatePanel(bool visible)
    {
        Shown = visible;
        if (!visible) return;
        Alpha = 0;
        this.FadeTo(1, FadeSeconds);
    }

    /// <summary>Sets whose profile it is.</summary>
    public virtual void SetPlayerId(string playerId) { }

    /// <summary>Stops repeating the request for the profile.</summary>
    public void StopAsking() => m_NextTry?.Cancel();

    /// <summary>Requests a profile until it arrives. Ignores answers about a player who was shown before.</summary>
    /// <param name="playerId">Empty for the player's own profile before the first login, by which the id becomes known.</param>
    /// <param name="show">Called with the profile.</param>
    /// <param name="callIfGone">Called if the player no longer exists.</param>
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
