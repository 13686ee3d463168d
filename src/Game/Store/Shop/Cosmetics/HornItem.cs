/*
 * Shows a horn on its shop card with a HornPreview child in place of drawn content, and sends the
 * purchase for it. Clicks on the preview are handled by HornPanel, which creates the card.
 */
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A horn that can be heard before it is bought.</summary>
public sealed class HornItem : ExpressionItem
{
    /// <summary>
    /// The offset of 85 is the middle of the content area that ExpressionItem reserves: 16 + 138 /
    /// 2.
    /// </summary>
    public HornItem() => Add(PlayButton = new HornPreview { Anchor = Anchor.AlongTop, Y = -85, Size = new Vector2(-32, 100) });

    public HornPreview PlayButton { get; }

    protected override string Category => ExpressionCategory.Horns;

    protected override (ShopCategory, EconomyCurrencySpent) Report => (ShopCategory.Horn, EconomyCurrencySpent.Horn);

    protected override bool IsChosen => OnlineServicePF.MyHornChoice == Item.Id;

    public override void UpdatePanel()
    {
        base.UpdatePanel();
        PlayButton.Horn = HornRepository.Instance.GetHornInfo(Item.Id);
    }

    protected override void Purchase(int id, Action bought, Action refused) =>
        OnlineServicePF.BuyHorn(id, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    /// <summary>
    /// Empty because the preview is a child element and draws itself there.
    /// </summary>
    protected override void DrawContent(Painter painter, in Area area) { }
}
