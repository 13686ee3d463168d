using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Race.Interface;

/// <summary>Explains why the services count the race for less than was shown, or not yet.</summary>
public sealed class ShortfallLabel : Label
{
    public ShortfallLabel() => (FontSize, Color) = (TextSize.Label, Palette.Gold);

    protected override void OnFrame() => Text = GameManager.Instance?.BookedResult?.Shortfall switch
    {
        Shortfall.Time => Localization.Localize("ID_CountsLess_Time"),
        Shortfall.Goal => Localization.Localize("ID_CountsLess_Goal"),
        Shortfall.Stake => Localization.Localize("ID_CountsLess_Stake"),
        // A duel tells itself whose connection broke.
        null when !BackendClient.IsReachable && !GameManager.IsDuel => Localization.Localize("ID_ResultWaits"),
        _ => "",
    };
}
