using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>Shows how far the race scene is.</summary>
public sealed class SinglePlayerLoadingPanel : Element
{
    public SinglePlayerLoadingPanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void ShowPanel() => Shown = true;

    public void HidePanel() => Shown = false;
}
