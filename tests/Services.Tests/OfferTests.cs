/*
 * Checks how long a limited offer can be bought and that a bought one opens once. Offers reads the
 * current ids from the services; each test takes the first, pays for the product that belongs to
 * it, redeems the receipt and then calls redeemBundle, which is refused without a purchase. Both
 * tests move the shared test clock to make the offers change.
 */
using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

public sealed class OfferTests : IDisposable
{
    private const string Limited1 = "com.corvane.duneshift.limited1";
    private const string Limited4 = "com.corvane.duneshift.limited4";

    private readonly TestServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void Who_takes_an_offer_at_the_last_second_gets_that_one_and_whoever_comes_much_later_doesnt()
    {
        var (first, second) = (m_Services.LogIn(), m_Services.LogIn());
        var old = Offers(first)[0];
        // The test clock starts at noon UTC, so this leads to half a minute past midnight: the
        // first offer has changed, but the old one can still be paid.
        m_Services.Clock.Pass(TimeSpan.FromSeconds(12 * 3600 + 30));
        Assert.NotEqual(old, Offers(first)[0]);

        var product = old == "a1" ? Limited1 : Limited4;
        first.Redeem(first.Pay(product, old)["Receipt"]!);
        var opened = first.Ask("redeemBundle", new JsonObject { ["Id"] = old });
        Assert.Equal(old, opened["Offer"]!["Id"]!.GetValue<string>());

        m_Services.Clock.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal("NotOnSale", second.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = product, ["OfferId"] = old }));
    }

    [Fact]
    public void An_offer_is_opened_once_for_what_it_costs_and_is_gone_for_the_day()
    {
        var player = m_Services.LogIn();
        var id = Offers(player)[0];
        var product = id == "a1" ? Limited1 : Limited4;
        Assert.Equal("NotBought", player.RefusalOf("redeemBundle", new JsonObject { ["Id"] = id }));
        // The price of a cheap product isn't accepted for an expensive offer.
        Assert.Equal("NotOnSale", player.RefusalOf("payAtTill", new JsonObject { ["ProductId"] = product, ["OfferId"] = "highend" }));

        player.Redeem(player.Pay(product, id)["Receipt"]!);
        // The purchase has to outlast a restart between payment and opening.
        m_Services.Restart();
        // Both calls send this object with its fixed id, so the second gets the first answer again
        // and no more diamonds. The call after them gets a new id and is refused, because the
        // purchase is used up.
        var request = new JsonObject { ["Id"] = id, ["RequestId"] = "open it" };
        var diamonds = player.Ask("redeemBundle", request)["RewardClaimResult"]!["NewAmountDI"]!.GetValue<int>();
        Assert.True(diamonds > 20);
        Assert.Equal(diamonds, player.Ask("redeemBundle", request)["RewardClaimResult"]!["NewAmountDI"]!.GetValue<int>());
        Assert.Equal("NotBought", player.RefusalOf("redeemBundle", new JsonObject { ["Id"] = id }));

        Assert.Equal(2, Offers(player).Length);
        m_Services.Clock.Pass(TimeSpan.FromDays(2));
        Assert.Equal(3, Offers(player).Length);
    }

    private static string[] Offers(TestPlayer player) =>
        [.. player.Ask("getBundleOffers")["LIMITED_OFFER"]!["CurrentOffers"]!.AsArray().Select(offer => offer!["Id"]!.GetValue<string>())];
}
