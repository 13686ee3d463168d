/*
 * Fills its parent and is shown from its construction on.
 */
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>The player's badge.</summary>
public sealed class UserPanel : Element
{
    public UserPanel() => (Anchor, Shown) = (Anchor.Fill, true);
}
