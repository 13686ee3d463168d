using Duneshift.Engine.Interface;

namespace Duneshift.Game.Progression;

/// <summary>The ladder of challenges.</summary>
public sealed class ChallengeModePanel : Element
{
    public ChallengeModePanel() => (Anchor, Shown) = (Anchor.Fill, false);

    public void UpdatePanel(bool visible) => Shown = visible;
}
