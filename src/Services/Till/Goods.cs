using Duneshift.Services.Functions;
using Duneshift.Services.Offers;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Till;

/// <summary>Hands over what was paid for.</summary>
internal static class Goods
{
    /// <summary>Refuses what can't be had, or not any more.</summary>
    public static void CheckSale(Call call, ProductRow product, string? offer)
    {
        if (product.EndsAdverts && HasPaidForNoAdverts(call))
            throw Refusal.BadRequest(RefusalReason.AlreadyOwned, "The player has no adverts as it is");
        if (product.IsOffer && BundleOffers.Of(call).Find(offer)?.TokenId != product.IapId)
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"The offer \"{offer}\" is over");
    }

    /// <summary>Money comes at once. A bundle is a token until the player opens it, and no token is lost.</summary>
    public static void HandOver(Call call, Payment payment)
    {
        var (player, product) = (call.Player, call.Tables.Products[payment.Product]);
        if (product.IsOffer) player.Belongings.AddToken(product.IapId, ItemClass.ExchangeToken, payment.Offer!);
        else if (product.IsFixedBundle) player.Belongings.AddToken(product.IapId, ItemClass.FixedOfferToken, product.IapId);
        else if (product.EndsAdverts) player.Belongings.Add(product.IapId, ItemClass.Product);
        player.Wallet.Earn(Currency.Coins, product.GoldAmount, "Bought " + product.IapId);
        player.Wallet.Earn(Currency.Diamonds, product.DiamondAmount, "Bought " + product.IapId);
    }

    /// <summary>Includes a payment whose receipt is still on its way, and a bundle that isn't opened yet.</summary>
    private static bool HasPaidForNoAdverts(Call call) =>
        call.Tables.Products.Values.Any(product => product.EndsAdverts && call.Player.Belongings.Owns(product.IapId))
        || PaymentBook.Open(call).Exists(payment => call.Tables.Products.GetValueOrDefault(payment.Product) is { EndsAdverts: true });
}
