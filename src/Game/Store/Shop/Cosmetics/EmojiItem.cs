/*
 * Draws an emoji pack on its shop card, at the largest size that one or two rows allow, and sends
 * the purchase for it. ExpressionItem drives both through the overrides here.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Menus;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Store;

/// <summary>A pack of emojis on sale.</summary>
public sealed class EmojiItem : ExpressionItem
{
    protected override string Category => ExpressionCategory.EmojiPacks;

    protected override (ShopCategory, EconomyCurrencySpent) Report => (ShopCategory.EmojiPack, EconomyCurrencySpent.EmojiPack);

    protected override void Welcome()
    {
        base.Welcome();
        // The answer can arrive after the page was closed; the profile then stays shut.
        if (Object.ActiveInTree) IngarageUI.Instance!.OpenSelectedProfile(ProfileTabType.Emoji);
    }

    protected override void Purchase(int id, Action bought, Action refused) =>
        OnlineServicePF.BuyEmojiPack(id, OnlineServicePF.BuyItemPaymentType.Currency, bought, refused);

    /// <summary>Draws one row or two, whichever makes the emojis larger.</summary>
    protected override void DrawContent(Painter painter, in Area area)
    {
        var count = Item.Contents.Count;
        // Without this, columns would be 0 and the division for rows would throw.
        if (count == 0) return;
        // Compares cell sizes. In an area of 502 by 138, 9 emojis get 55.8 in one row but 69 in
        // two, so two rows of 5 columns win.
        var (alone, halved) = (MathF.Min(area.Height, area.Width / count), MathF.Min(area.Height / 2, area.Width / ((count + 1) / 2)));
        var (cell, columns) = alone >= halved ? (alone, count) : (halved, (count + 1) / 2);
        var rows = (count + columns - 1) / columns;
        for (var i = 0; i < count; i++)
        {
            var (row, column) = (i / columns, i % columns);
            // A last row that isn't full is centred by its own count: with 9 emojis in 5 columns
            // it holds 4, at offsets -1.5 to 1.5 cells.
            var inRow = Math.Min(columns, count - row * columns);
            var center = area.Center + new Vector2(column - (inRow - 1) / 2f, row - (rows - 1) / 2f) * cell;
            if (((Chat)Item.Contents[i]).Picture() is { } picture) painter.Picture(picture, Area.Around(center, cell - 10, cell - 10), Color.White);
        }
    }
}
