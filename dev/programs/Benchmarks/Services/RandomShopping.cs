/*
 * Tests payments, receipts, offers, videos and fuel against a model of one player's account. Play
 * chooses a step and passes the model to it; each step predicts the status of its requests and
 * then books what should have changed. Payments and receipts stay in the model, so that later
 * steps can repeat them. Compare regularly checks the balances, the play money and the fuel
 * capacity. The model belongs to one player and one thread, so it needs no lock.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>Play money, receipts, offers, videos and fuel.</summary>
internal sealed class RandomShopping(ServiceCall call) : RandomPlayers(call, "purchases, fuel and videos")
{
    private const string Pack = "com.corvane.duneshift.pack1";
    private const int PackPrice = 99;
    private const int PackCoins = 10_000;

    /// <summary>
    /// What a larger tank adds to the capacity, and its price in diamonds. The position in this
    /// list is the capacityIndex of the request.
    /// </summary>
    private static readonly (int Units, int Price)[] m_Tanks = [(5, 40), (10, 70), (20, 120)];

    protected override void Play(ServicePlayer player, Random chance, int requests)
    {
        var model = new Model();
        // Each step sends several requests.
        for (var i = 0; i < requests / 5; i++)
        {
            // While there is no payment or receipt to repeat, cases 1 to 3 fall to the default
            // case, which buys a larger tank.
            switch (chance.Next(9))
            {
                case 0:
                    Pay(player, model, "payment " + i);
                    break;
                case 1 when model.Payments.Count > 0:
                    Pay(player, model, model.Payments[chance.Next(model.Payments.Count)]);
                    break;
                case 2 or 3 when model.Receipts.Count > 0:
                    Redeem(player, model, model.Receipts[chance.Next(model.Receipts.Count)]);
                    break;
                case 4:
                    OpenOffer(player, model);
                    break;
                case 5:
                    Watch(player, model, "clip " + i);
                    break;
                case 6:
                    if (BuyFuel(player, "ad", 0, model.Adverts > 0)) model.Adverts--;
                    break;
                case 7:
                    if (BuyFuel(player, "single", 0, model.Diamonds >= 1)) model.Diamonds--;
                    break;
                default:
                    // May be one past the last tank, which the services must refuse. The check of
                    // the length comes first in the condition below, so that the list isn't read
                    // there.
                    var tank = chance.Next(m_Tanks.Length + 1);
                    if (!BuyFuel(player, "capacity", tank, tank < m_Tanks.Length && model.Diamonds >= m_Tanks[tank].Price)) break;
                    model.Diamonds -= m_Tanks[tank].Price;
                    model.Capacity += m_Tanks[tank].Units;
                    break;
            }

            if (i % 10 == 0) Compare(player, model);
        }

        Compare(player, model);
    }

    /// <summary>Makes a payment or repeats an earlier one.</summary>
    private void Pay(ServicePlayer player, Model model, string id)
    {
        // Only successful payments are in the list. Repeating one must succeed even when the play
        // money is used up, since it was paid before, and it must cost nothing.
        var isNew = !model.Payments.Contains(id);
        var (status, answer) = player.Ask("payAtTill", new JsonObject { ["ProductId"] = Pack, ["RequestId"] = id });
        Expect(status == (!isNew || model.PlayMoney >= PackPrice ? 200 : 400));
        if (!isNew || status != 200) return;
        model.PlayMoney -= PackPrice;
        model.Payments.Add(id);
        model.Receipts.Add(answer["Receipt"]!.GetValue<string>());
    }

    /// <summary>Redeems a receipt, which may already be used, and a forged one.</summary>
    private void Redeem(ServicePlayer player, Model model, string receipt)
    {
        var proof = ServicePlayer.Proof(receipt);
        Expect(player.Ask("validateReceipt", proof).Status == 200);
        // Add is true only the first time. A repeated receipt is answered with 200 as well, but
        // brings its 10,000 coins once.
        if (model.Used.Add(receipt)) model.Coins += PackCoins;
        // Names another pack but keeps the signature of the true receipt, so the two no longer
        // match.
        var forged = new JsonObject
        {
            ["ReceiptJson"] = proof["ReceiptJson"]!.GetValue<string>().Replace("pack1", "pack6", StringComparison.Ordinal),
            ["Signature"] = proof["Signature"]!.DeepClone(),
        };
        Expect(player.Ask("validateReceipt", forged).Status == 400);
    }

    /// <summary>Buys one of today's offers, if there is one, and redeems it twice.</summary>
    private void OpenOffer(ServicePlayer player, Model model)
    {
        var (_, offers) = player.Ask("getBundleOffers");
        // Looks only at the first offer, and only at category A, for which the model expects the
        // price of 99 below.
        if (offers["LIMITED_OFFER"]!["CurrentOffers"]!.AsArray() is not [{ } offer, ..] || offer["LimitedOfferCategory"]!.GetValue<string>() != "A") return;
        var id = offer["Id"]!.GetValue<string>();
        var (status, paid) = player.Ask("payAtTill", new JsonObject { ["ProductId"] = offer["TokenId"]!.DeepClone(), ["OfferId"] = id });
        // By this clock, the offer's day may end between two requests.
        if (status == 400 && paid["Error"]!.GetValue<string>() == "NotOnSale") return;
        Expect(status == (model.PlayMoney >= PackPrice ? 200 : 400));
        if (status != 200) return;
        model.PlayMoney -= PackPrice;
        // The model gets nothing for this receipt, unlike for a pack: the goods come when the
        // bundle is redeemed.
        Expect(player.Ask("validateReceipt", ServicePlayer.Proof(paid["Receipt"]!.GetValue<string>())).Status == 200);
        Expect(player.Ask("redeemBundle", new JsonObject { ["Id"] = id }).Status == 200);
        // The second time must fail, so the rewards below are added once.
        Expect(player.Ask("redeemBundle", new JsonObject { ["Id"] = id }).Status == 400);
        // Counts only coins and diamonds. Other rewards are skipped, since the model doesn't
        // follow them.
        foreach (var part in offer["Reward"]!["Rewards"]!.AsArray())
        {
            var amount = part!["Amount"]!.GetValue<int>();
            if (part["Code"]?.GetValue<string>() == "CO") model.Coins += amount;
            else if (part["Code"]?.GetValue<string>() == "DI") model.Diamonds += amount;
        }
    }

    /// <summary>The clock advances by a minute whenever it is read, so each clip has ended when its reward is claimed.</summary>
    private void Watch(ServicePlayer player, Model model, string clip)
    {
        // The same claim is refused before the clip has begun, granted once after it, and refused
        // again. The model therefore gains one advert, which a later purchase of the type "ad"
        // uses up.
        Expect(player.Ask("watchedRewardedAd", Reward()).Status == 400);
        player.Ask("beginRewardedAd", new JsonObject { ["Clip"] = clip });
        Expect(player.Ask("watchedRewardedAd", Reward()).Status == 200);
        Expect(player.Ask("watchedRewardedAd", Reward()).Status == 400);
        model.Adverts++;

        JsonObject Reward() => new() { ["RewardType"] = "Fuel", ["Clip"] = clip };
    }

    /// <summary>
    /// Returns what the model expects and not what the services answered, so the model keeps to its
    /// own rules after a difference, which Expect has already counted. The callers use the result
    /// to decide whether to book the price.
    /// </summary>
    private bool BuyFuel(ServicePlayer player, string type, int tank, bool isAllowed)
    {
        Expect(player.Ask("buyFuel", new JsonObject { ["buyType"] = type, ["capacityIndex"] = tank }).Status == (isAllowed ? 200 : 400));
        return isAllowed;
    }

    /// <summary>
    /// Reads the state with three separate requests. Of the fuel, it compares only the capacity,
    /// not how much is left.
    /// </summary>
    private void Compare(ServicePlayer player, Model model)
    {
        var balances = player.Ask("getUserInventory").Answer["Currencies"]!;
        Expect((balances["CO"]!.GetValue<int>(), balances["DI"]!.GetValue<int>()) == (model.Coins, model.Diamonds));
        Expect(player.Ask("getStoreProducts").Answer["PlayMoney"]!.GetValue<int>() == model.PlayMoney);
        Expect(player.Ask("loadFuel").Answer["FuelCapacity"]!.GetValue<int>() == model.Capacity);
    }

    private sealed class Model
    {
        /// <summary>The play money in cents.</summary>
        public int PlayMoney { get; set; } = ServicesBenchmark.GenerousPlayMoney;

        public int Coins { get; set; } = 500;

        /// <summary>
        /// The starting values must be those of a new account. With 20 diamonds, even the cheapest
        /// tank at 40 is out of reach until an offer brings more.
        /// </summary>
        public int Diamonds { get; set; } = 20;

        public int Capacity { get; set; } = 20;

        /// <summary>Adverts watched for fuel but not used yet.</summary>
        public int Adverts { get; set; }

        public List<string> Payments { get; } = [];

        public List<string> Receipts { get; } = [];

        /// <summary>
        /// Receipts that have already brought their coins.
        /// </summary>
        public HashSet<string> Used { get; } = [];
    }
}
