using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>A short notice that fades by itself.</summary>
public sealed class InfoPanel : Element
{
    public InfoPanel() => (Anchor, Shown) = (Anchor.Fill, true);
}
