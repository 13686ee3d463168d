/*
 * A label that names the practice shop and tells the player's play money, rewritten whenever the
 * shop reports a change while it is enabled.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Store;

/// <summary>Stands wherever there are prices in dollars. Without it, they look like real money.</summary>
public sealed class PlayMoneyNotice : Label, ILocalized
{
    public PlayMoneyNotice() => (FontSize, Weight, Align, Color) = (TextSize.Label, FontWeight.SemiBold, TextAlign.Center, Palette.Gold);

    /// <summary>
    /// Stays empty until prices are known.
    /// </summary>
    public void OnLocalize() => Text = PracticeShop.Instance.IsInitialized
        ? $"{Localization.Localize("ID_PracticeShop")}.{(Wraps ? "\n" : " ")}{PracticeShop.Instance.TellPlayMoney()}" : "";

    protected override void OnEnabled()
    {
        PracticeShop.Instance.Changed += OnLocalize;
        // Changes raised while the label was disabled were missed, so it catches up here.
        OnLocalize();
    }

    protected override void OnDisabled() => PracticeShop.Instance.Changed -= OnLocalize;
}
