/*
 * Sends events to the attribution service under tokens looked up by event name, and reports each
 * step of a purchase. InitAdjustTokens fills the table; until then it is empty and SendAdjustEvent
 * sends nothing. Tapped and failed purchases share SendStoreStep, whereas SendIAPSpent gets its
 * token from the caller and bypasses the table.
 */
using Duneshift.Engine;
using Duneshift.Game.Store;
using Duneshift.Game.Telemetry.Sinks;

namespace Duneshift.Game.Telemetry;

/// <summary>Events for the attribution service, and purchases, which all services receive.</summary>
public sealed partial class Analytics
{
    private readonly AttributionEvents m_Attribution = new();
    private Dictionary<string, string> m_AdjustTokens = [];

    /// <summary>Sends an event, unless the service has no token for it.</summary>
    public void SendAdjustEvent(string key, params ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        if (m_AdjustTokens.TryGetValue(key, out var token)) m_Attribution.Track(token, parameters);
    }

    public void SendIAPTapped(string product) => SendStoreStep("iap_item_tapped", [("item_name", product)]);

    public void SendIAPFailed(string product, string reason) =>
        SendStoreStep("iap_item_failed", [("item_name", product), ("cancel_reason", reason)]);

    public void SendIAPSpent(Product product, string adjustToken) => Guard.Call("Reporting a purchase", () =>
    {
        var price = (double)product.LocalizedPrice;
        Publish("iap_item_purchased", ("item_name", product.Id), ("currency_code", product.IsoCurrencyCode));
        // Only the social service is skipped while it isn't initialized; the calls around this
        // block run regardless.
        if (m_Social.IsInitialized)
        {
            m_Social.LogEvent(
                "iap_item_purchased", ("value", price), ("itemNameParamKey", product.Id),
                ("currencyCodeParamKey", product.IsoCurrencyCode), ("localizedPrice", price));
        }

        Mobile("iap_item_purchased", ("item_name", product.Id), ("currency_code", product.IsoCurrencyCode));
        m_Attribution.Track(
            adjustToken, ("revenue", price), ("currency", product.IsoCurrencyCode), ("level", $"{Registry.GantrelLevel}"));
    });

    /// <summary>
    /// If loading yields null, the table stays empty rather than null, so lookups simply find no
    /// token.
    /// </summary>
    private void InitAdjustTokens() =>
        m_AdjustTokens = DataAssets.Load<Dictionary<string, string>>("AttributionTokens") ?? [];

    private void SendStoreStep(string name, ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        Send(name, parameters);
        // This return also skips the attribution event below, not just the social one.
        if (!m_Social.IsInitialized) return;
        m_Social.LogEvent(name, parameters);
        SendAdjustEvent(name, parameters);
    }
}
