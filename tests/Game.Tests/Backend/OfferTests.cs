using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.Backend;

/// <summary>The client's receipts and bundles, with real services.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly RunningServices m_Services = new();
    private int m_Opened;

    public OfferTests() => LogIn();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_bundle_that_was_paid_for_is_opened_once_whenever_the_game_comes_to_it()
    {
        var offer = PayForTodaysFirst();
        var diamonds = OnlineServicePF.Diamonds;
        m_Services.LosesAnswers = true;
        OnlineServicePF.RedeemBundleOffer(offer.Id!);
        m_Services.Host.Step(180);
        m_Services.LosesAnswers = false;
        Assert.Equal((0, diamonds), (m_Opened, OnlineServicePF.Diamonds));

        m_Services.Host.Step(180);
        Assert.Equal((1, true), (m_Opened, OnlineServicePF.Diamonds > diamonds));
        Assert.Equal(2, OnlineServicePF.m_UserBundleOffers!.LIMITED_OFFER.CurrentOffers.Count);

        // The next one stays unopened for some days.
        StartAgainAfter(days: 7);
        offer = PayForTodaysFirst();
        diamonds = OnlineServicePF.Diamonds;
        StartAgainAfter(days: 1);
        m_Services.Host.Step(120);
        Assert.Equal((2, diamonds + TitleDailyReward.Of(offer.Reward).Evaluate2().EarnedDI), (m_Opened, OnlineServicePF.Diamonds));
    }

    [Fact]
    public void Everybody_who_asks_for_offers_gets_them_by_one_request_and_new_ones_at_midnight()
    {
        var answers = new List<string>();
        for (var i = 0; i < 3; i++) Ask();
        m_Services.Host.Step(3);
        Ask();
        Assert.Equal(4, answers.Count);
        Assert.Single(answers.Distinct());
        Assert.Single(m_Services.Requests, "getBundleOffers");

        m_Services.Time.Pass(TimeSpan.FromHours(14));
        OnlineServicePF.GetTime();
        m_Services.Host.Step(3);
        Ask();
        m_Services.Host.Step(3);
        Assert.NotEqual(answers[0], answers[^1]);

        void Ask() => OnlineServicePF.GetUserBundleOffersView(view => answers.Add(view.LimitedOfferA!.Id));
    }

    [Fact]
    public void Offers_come_as_soon_as_the_connection_is_back()
    {
        var answers = 0;
        m_Services.Reachable = false;
        OnlineServicePF.GetUserBundleOffersView(_ => answers++);
        m_Services.Host.Step(60);
        m_Services.Reachable = true;
        m_Services.Host.Step(6 * 60);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void An_offer_that_another_device_has_taken_is_gone_once_it_was_refused()
    {
        var (offers, refusals) = (new List<BundleOfferView?>(), 0);
        Look();
        var (product, offer) = (offers[0]!.TokenId, offers[0]!.Id);
        new OtherPlayer(m_Services, secret: m_Services.Secret).Ask("payAtTill", new { ProductId = product, OfferId = offer });
        OnlineServicePF.PayAtTill(product, offer, "payment", (_, _) => { }, _ => refusals++);
        m_Services.Host.Step(3);
        Look();
        Assert.Equal((1, null), (refusals, offers[1]));

        void Look()
        {
            OnlineServicePF.GetUserBundleOffersView(view => offers.Add(view.LimitedOfferA));
            m_Services.Host.Step(3);
        }
    }

    private void LogIn()
    {
        OnlineServicePF.BundleOfferRedeemed += () => m_Opened++;
        m_Services.LogIn();
    }

    private void StartAgainAfter(int days)
    {
        m_Services.StartGame();
        m_Services.Time.Pass(TimeSpan.FromDays(days));
        LogIn();
    }

    /// <summary>Pays for the cheapest of today's offers, which is then in the inventory.</summary>
    private BundleOffer PayForTodaysFirst()
    {
        BundleOffer? offer = null;
        List<string> granted = [];
        OnlineServicePF.RefreshBundleOffers(() => offer = OnlineServicePF.m_UserBundleOffers!.LIMITED_OFFER.CurrentOffers[0], () => { });
        m_Services.Host.Step(3);
        BackendClient.Send(new PayAtTillRequest(offer!.TokenId, offer.Id), reply =>
        {
            var product = new Product(offer.TokenId, 0.99m, reply.Receipt!);
            OnlineServicePF.ValidateGooglePlayPurchase(product, goods => granted = goods);
        }, error => Assert.Fail(error.Message));
        m_Services.Host.Step(5);
        Assert.Equal([offer.TokenId], granted);
        return offer;
    }
}
