using Duneshift.Engine;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>Redeems receipts. The services grant the goods of each receipt once, however often it is sent.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Redeems a product's receipt.</summary>
    /// <param name="product">With its receipt.</param>
    /// <param name="callback">Called with what the receipt has brought. Not called without an answer; the receipt then stays
    /// valid and can be redeemed again.</param>
    public static void ValidateGooglePlayPurchase(Product product, Action<List<string>> callback)
    {
        if (!Utility.JsonConvertTryDeserializeObject(product.Receipt, out PurchaseReceipt? receipt)
            || !Utility.JsonConvertTryDeserializeObject(receipt.Payload, out Payload? payload))
        {
            Log.Error($"The receipt for {product.Id} can't be read");
            return;
        }

        var cents = (int)decimal.Round(product.LocalizedPrice * 100);
        Ask(new ValidateReceiptRequest(payload.json.AsText(), payload.signature.AsText(), product.IsoCurrencyCode, cents),
            reply => ParseIAP(product, reply.Fulfillments, callback));
    }

    /// <summary>The same for a receipt that is one whole text.</summary>
    public static void ValidateIOSReceipt(Product product, Action<List<string>> callback)
    {
        if (!Utility.JsonConvertTryDeserializeObject(product.Receipt, out PurchaseReceipt? receipt)) return;
        var cents = (int)decimal.Round(product.LocalizedPrice * 100);
        Ask(new ValidateIosReceiptRequest(receipt.Payload, product.IsoCurrencyCode, cents), reply => ParseIAP(product, reply.Fulfillments, callback));
    }

    /// <summary>Lists everything that the services have handed over for a product.</summary>
    private static void ParseIAP(Product product, List<Fulfillment> fulfillments, Action<List<string>> callback)
    {
        List<string> granted = [.. fulfillments.SelectMany(fulfillment => fulfillment.GrantedItems).Select(item => item.ItemId)];
        Log.Info($"{product.Id} brought {string.Join(", ", granted)}");
        if (granted.Contains(IAPItems.NoAds)) PurchasedNoAds = true;
        callback(granted);
    }
}
