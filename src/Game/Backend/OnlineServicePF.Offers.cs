using Duneshift.Engine;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>The bundles on offer. A paid one is in the inventory as a token until it is opened.</summary>
public static partial class OnlineServicePF
{
    private const float SecondsBetweenTokens = 3;

    /// <summary>The offers that the tokens in the inventory open.</summary>
    private static readonly List<string> mUnredeemedBundleTokens = [];

    private static readonly List<string> mUnredeemedFixedBundleOfferTokens = [];

    private static readonly List<Action<UserBundleOffers>> m_AwaitingOffers = [];

    /// <summary>As last fetched.</summary>
    internal static UserBundleOffers? m_UserBundleOffers { get; private set; }

    public static void RefreshBundleOffers(Action callback, Action onError)
    {
        if (!IsLoggedIn())
        {
            Log.Error("returned because logged in wasn't true");
            return;
        }

        BackendClient.Send(new GetBundleOffersRequest(), offers =>
        {
            m_UserBundleOffers = offers;
            callback();
        }, error =>
        {
            LogFailure("Can't refresh bundleoffers", error);
            onError();
        });
    }

    /// <summary>Passes today's offers to the callback, at once if they are known. Several callers share one request.</summary>
    internal static void GetUserBundleOffers(Action<UserBundleOffers> callback)
    {
        if (m_UserBundleOffers is { } known && known.LIMITED_OFFER.SecondsUntilNextOffer() > 0)
        {
            callback(known);
            return;
        }

        m_AwaitingOffers.Add(callback);
        if (m_AwaitingOffers.Count == 1) FetchOffers();
    }

    public static void GetUserBundleOffersView(Action<UserBundleOffersView> callback) =>
        GetUserBundleOffers(offers => callback(new UserBundleOffersView(offers)));

    /// <summary>Opens a bundle that was paid for.</summary>
    public static void RedeemBundleOffer(string offerId) => SendUntilAnswered(new RedeemBundleRequest(offerId), reply =>
    {
        m_UserBundleOffers = new UserBundleOffers(reply.SPECIAL_OFFER, reply.LIMITED_OFFER);
        ParseRewardClaimResult(reply.RewardClaimResult);
        BundleOfferRedeemed?.Invoke();
    });

    /// <summary>Opens everything that was paid for among the lasting offers.</summary>
    public static void RedeemFixedBundleOffer(Action? callback = null) => SendUntilAnswered(new RedeemFixedBundleOfferRequest(), reply =>
    {
        ParseRewardClaimResult(reply.RewardClaimResult);
        BundleOfferRedeemed?.Invoke();
        callback?.Invoke();
    });

    /// <summary>Opens what was paid for and left unopened, because the game ended or the connection broke.</summary>
    public static void CheckAndRedeemUnredeemedBundleTokens()
    {
        if (mUnredeemedFixedBundleOfferTokens.Count > 0) RedeemFixedBundleOffer();
        foreach (var (position, offer) in mUnredeemedBundleTokens.Index())
            WaitForSeconds(SecondsBetweenTokens * position, () => RedeemBundleOffer(offer));
    }

    /// <summary>Repeats the request until there is an answer, as long as a caller waits for it.</summary>
    private static void FetchOffers() => WaitForLogin(() => RefreshBundleOffers(() =>
    {
        var (waiting, offers) = (m_AwaitingOffers.ToArray(), m_UserBundleOffers!);
        m_AwaitingOffers.Clear();
        foreach (var callback in waiting) Guard.Call("What waited for the offers", () => callback(offers));
    }, () => WaitForSeconds(SecondsBetweenTries, () =>
    {
        if (m_AwaitingOffers.Count > 0) FetchOffers();
    })));

    private static void TakeTokens(List<InventoryItem> inventory)
    {
        mUnredeemedBundleTokens.Clear();
        mUnredeemedFixedBundleOfferTokens.Clear();
        foreach (var item in inventory)
        {
            var tokens = item.ItemClass switch
            {
                ItemClass.ExchangeToken => mUnredeemedBundleTokens,
                ItemClass.FixedOfferToken => mUnredeemedFixedBundleOfferTokens,
                _ => null,
            };
            tokens?.Add(item.CustomData.OFFER ?? "");
        }
    }

    private static void SetDefaultOffers()
    {
        m_UserBundleOffers = null;
        m_AwaitingOffers.Clear();
        TakeTokens([]);
    }
}
