using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>Leads new players through the garage.</summary>
public sealed class Tutorial : Element
{
    public Tutorial() => (Anchor, Shown) = (Anchor.Fill, false);
}
