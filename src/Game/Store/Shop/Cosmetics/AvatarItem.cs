/*
 * Fits avatars into the card that ExpressionItem provides: the overrides name the category and the
 * kinds of report, tell whether this avatar is worn, buy it and draw its picture.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>An avatar on sale.</summary>
public sealed class AvatarItem : ExpressionItem
{
    protected override string Category => ExpressionCategory.Avatars;

    protected override (ShopCategory, EconomyCurrencySpent) Report => (ShopCategory.Avatar, EconomyCurrencySpent.Avatar);

    protected override bool IsChosen => UnsentChoices.Worn.EquippedAvatar == Item.Id;

    protected override void Purchase(int id, Action bought, Action refused) =>
        OnlineServicePF.BuyAvatar(id, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    protected override void DrawContent(Painter painter, in Area area)
    {
        // Without a picture the content stays empty. This return must come before Clip, which
        // needs its EndClip.
        if (AvatarManager.Instance.GetAvatarInfo(Item.Id)?.Avatar is not { } picture) return;
        // A square as high as the area and centred in it, whatever the card's width.
        var place = Area.Around(area.Center, area.Height, area.Height);
        painter.Clip(place, Measure.InnerRadius);
        painter.Picture(picture, place, Color.White);
        painter.EndClip();
    }
}
