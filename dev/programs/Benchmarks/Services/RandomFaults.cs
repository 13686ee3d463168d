/*
 * Plays one random sequence of wishes for two shoppers, m_Model on a direct line and m_Player on a
 * broken one, and compares what they own. The constructor prepares their accounts, partly with
 * SQL, and makes both friends of m_Friend. For each wish, Run advances the shared clock once,
 * draws one seed and calls Act for both with equal random generators, so that they choose the
 * same. Describe then turns each account into text for the comparison. At the end, Run also
 * reports the functions of which the player on the broken line was never granted a wish.
 */
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;
using Microsoft.Data.Sqlite;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Two players send the same requests at the same times, one of them over a connection that loses, delays and duplicates them.
/// The other shows the correct result, in which each request takes effect once: both must own the same after every request.
/// </summary>
internal sealed class RandomFaults
{
    /// <summary>
    /// With a login before every 100th wish, this makes 20 sessions.
    /// </summary>
    private const int Wishes = 2000;

    /// <summary>Requests after which the players log in again; they take some simulated days.</summary>
    private const int WishesOfSession = 100;

    /// <summary>Values that differ between the players.</summary>
    private static readonly string[] m_Ids = ["InstanceId", "GiftId"];

    /// <summary>
    /// The seed is fixed, so every run draws the same wishes. The broken line has a generator of
    /// its own, whose draws therefore don't change the wishes.
    /// </summary>
    private readonly Random m_Random = new(1);
    private readonly string m_File;
    private readonly ServicesTime m_Time;
    private readonly Shopper m_Model;
    private readonly Shopper m_Player;
    private readonly Shopper m_Friend;
    /// <summary>
    /// The number of the current wish, from which Watch makes the name of a clip. It rises once for
    /// both players, so they use the same name.
    /// </summary>
    private int m_Clips;

    /// <summary>
    /// The order matters: the UPDATE reaches only accounts that already exist, so the shoppers come
    /// first, and the friend can accept a request only after it was sent. Give later relies on
    /// these friendships.
    /// </summary>
    public RandomFaults(ServiceCall call, string file, ServicesTime time)
    {
        (m_File, m_Time) = (file, time);
        m_Model = new Shopper(call, call, "the secret of the player on a good line");
        m_Player = new Shopper(call, new BrokenLine(call, new Random(2)).Call, "the secret of the player on a broken line");
        m_Friend = new Shopper(call, call, "the secret of a friend of both");
        // Make both players administrators, who may send every request, and winners in the rooms, so that these pay their prizes.
        Run("UPDATE accounts SET admin = 1");
        foreach (var player in Both)
        {
            // With two dollar signs, only double braces insert a value, so the single braces of
            // the JSON stay as they are.
            Run($$"""INSERT INTO documents (account, name, value) VALUES ('{{player.Id}}', 'ROOM_PROGRESS', '{"ROOMS": [{"Trophy": 9000, "Wins": 9000}]}')""");
            player.Ask(new SendFriendRequestWish(m_Friend.Id));
            m_Friend.Ask(new HandleFriendRequestWish(player.Id, Accept: 1));
        }
    }

    /// <summary>
    /// The model comes first, so it acts before the player in every round.
    /// </summary>
    private Shopper[] Both => [m_Model, m_Player];

    public void Run(Report report)
    {
        var differences = 0;
        for (var i = 0; i < Wishes; i++)
        {
            if (i % WishesOfSession == 0) foreach (var player in (Shopper[])[m_Friend, .. Both]) player.LogIn();
            // Time passes once for both, by up to 5999 seconds and 50 minutes on average, so that
            // both act on the same day and with the same waiting times.
            m_Time.Pass(TimeSpan.FromSeconds(m_Random.Next(6000)));
            var seed = m_Random.Next();
            m_Clips++;
            // Each gets a new generator with the same seed. Sharing one would give the second
            // player different numbers. Since the seed is drawn anew for each wish, a differing
            // number of draws in one wish can't shift the next.
            foreach (var player in Both) Act(player, new Random(seed));
            if (Describe(m_Model) == Describe(m_Player)) continue;
            // After a first difference the accounts no longer match, and the following comparisons
            // would only repeat it. The figure is therefore 0 or 1.
            differences++;
            break;
        }

        // If the loop ended early, functions may also be missing here because their turn never
        // came.
        var missing = FunctionsThatTakeEffectOnce().Except(m_Player.Granted).ToList();
        report.Title($"{Wishes:#,0} random wishes over a line that loses, delays and doubles, for every function that takes effect once");
        report.Figure("differences from what the same wishes bring on a good line", differences, goal: 0);
        report.Figure($"functions of which no wish was granted {string.Join(' ', missing)}".TrimEnd(), missing.Count, goal: 0);
    }

    /// <summary>
    /// All functions whose answers contain balances, except those that only read them, and a gift that costs nothing.
    /// </summary>
    private static IEnumerable<string> FunctionsThatTakeEffectOnce() =>
        from type in typeof(Balances).Assembly.GetTypes()
        from question in type.GetInterfaces()
        where question.IsGenericType && question.GetGenericTypeDefinition() == typeof(IRequest<>)
        let reply = question.GetGenericArguments()[0]
        where (reply.IsSubclassOf(typeof(Balances)) && reply != typeof(GetUserInventoryReply) && reply != typeof(WelcomeData))
            || type == typeof(SendGiftToFriendRequest)
        select FunctionName.Of(type);

    /// <summary>
    /// Changes the database directly, past the services, for a state that requests would not bring
    /// about quickly. It opens its own connection to their file and closes it at once, without a
    /// pool.
    /// </summary>
    private void Run(string command)
    {
        using var connection = new SqliteConnection($"Data Source={m_File};Pooling=False");
        connection.Open();
        using var run = connection.CreateCommand();
        run.CommandText = command;
        run.ExecuteNonQuery();
    }

    /// <summary>Everything that a player owns and has achieved, as text.</summary>
    private static string Describe(Shopper player)
    {
        var all = new JsonArray(
            JsonNode.Parse(ContractJson.Write(player.Ask(new GetUserInventoryRequest()))),
            JsonNode.Parse(ContractJson.Write(player.Ask(new GetWelcomeDataRequest(0, "", 0, "", "")))),
            JsonNode.Parse(ContractJson.Write(player.Ask(new GetClientMissionData2Request()))));
        // Ids must go before the texts are compared, or two equal cars would count as a
        // difference.
        Strip(all);
        return all.ToJsonString();
    }

    /// <summary>
    /// Removes the ids at every depth, in place: an array passes on its elements, an object loses
    /// its ids and passes on its remaining values, and plain values and null end the descent.
    /// </summary>
    private static void Strip(JsonNode? node)
    {
        if (node is JsonArray list) foreach (var each in list) Strip(each);
        if (node is not JsonObject values) return;
        // Removed before the loop below, since an object must not change while it is enumerated.
        foreach (var id in m_Ids) values.Remove(id);
        foreach (var (_, value) in values) Strip(value);
    }

    /// <summary>
    /// Takes all its choices from the given generator, so that equal seeds lead to equal wishes.
    /// Races, purchases and missions have two chances in twelve, the others one. The last case sets
    /// a balance to between 100,000 and 199,999, which keeps money coming for the purchases.
    /// </summary>
    private void Act(Shopper player, Random chance)
    {
        switch (chance.Next(12))
        {
            case 0 or 1: Race(player, chance); break;
            case 2: Claim(player, chance); break;
            case 3 or 4: Buy(player, chance); break;
            case 5: BuyFuel(player, chance); break;
            case 6: Watch(player, chance); break;
            case 7: Pay(player, chance); break;
            case 8 or 9: FinishMission(player, chance); break;
            case 10: Give(player); break;
            default: player.Wish(new SetCurrencyRequest(chance.Next(100_000, 200_000), chance.Next(2) == 0 ? Currency.Coins : Currency.Diamonds)); break;
        }
    }

    /// <summary>
    /// One time in five it settles a bet, two in five it starts a race and two in five it sends a
    /// result. These are independent, so a result may come without a new start or follow another
    /// one for the same start.
    /// </summary>
    private static void Race(Shopper player, Random chance)
    {
        switch (chance.Next(5))
        {
            case 0: player.Wish(new ResolveLastBetRequest()); break;
            case 1 or 2:
                // A start that isn't granted gives null and leaves the earlier start time in
                // place, which the next result then uses.
                if (player.Wish(new StartRaceArguments { Bet = chance.Next(3) == 0 }) is { } start) player.Start = start.FUEL!.StartRaceTime ?? 0;
                break;
            default:
                var race = new UpdateScoreParams
                {
                    Kind = chance.Next(3) == 0 ? RaceKind.Challenge : RaceKind.Endless, startTime = player.Start, score = chance.Next(3000), vehicleIndex = 1,
                    distance = chance.Next(3000, 30_000), overtakes = chance.Next(200),
                };
                // The ticket is calculated from the session and these fields, so it must come
                // after they are set. Changing one of them later would make it invalid.
                race.ticket = RaceTicket.Of(player.Session, race.startTime, race.score, race.vehicleIndex);
                player.Wish(race);
                break;
        }
    }

    private void Claim(Shopper player, Random chance)
    {
        // Whole days since 1970: for example, 172,800 seconds give day 2. Several claims below
        // name the day for which they ask.
        var day = m_Time.GetUtcNow().ToUnixTimeSeconds() / TimeSpan.SecondsPerDay;
        switch (chance.Next(8))
        {
            case 0: player.Wish(new ClaimLandingDailyRewardRequest(day)); break;
            case 1: player.Wish(new ClaimDailyReward2Request(day)); break;
            case 2: player.Wish(new ClaimDailyRewardRequest(day)); break;
            case 3: player.Wish(new ClaimLevel2Request(1, null)); break;
            case 4: player.Wish(new ClaimFreeRewardRequest(chance.Next(3), null, null)); break;
            case 5: player.Wish(new HandleRewardedGiftsRequest(1, Currency.Coins, null, day)); break;
            case 6: player.Wish(new ClaimLevelRequest()); break;
            default: player.Wish(new ClaimBetRoomRequest(0, null)); break;
        }
    }

    /// <summary>
    /// Many of these wishes name a fixed item, so they recur during a run. A refusal is as good a
    /// test as a purchase, as long as both players end up with the same.
    /// </summary>
    private static void Buy(Shopper player, Random chance)
    {
        switch (chance.Next(9))
        {
            case 0: player.Wish(new BuyItemRequest("G6", "StoreDefault", Currency.Coins, 5000, PaymentType.Currency)); break;
            case 1: player.Wish(new BuyExpressionRequest(chance.Next(10), "Horns", PaymentType.Currency)); break;
            case 2: player.Wish(new PaintVehicle3Request("Prius", "ivory", PaymentType.Currency)); break;
            case 3: player.Wish(new SkinVehicleRequest("Prius", "centreline", PaymentType.Currency)); break;
            case 4: player.Wish(new UpgradeVehicleRequest("Prius", (Upgrade)chance.Next(5), PaymentType.Currency, null)); break;
            case 5: player.Wish(new BuyPowerUpRequest((PowerUp)chance.Next(2))); break;
            case 6: player.Wish(new BuyPowerUpBundleRequest("speed10")); break;
            case 7: player.Wish(new ConsumePowerUpsRequest([0, 1, 2])); break;
            default: player.Wish(new BuyNewGarageRequest()); break;
        }
    }

    private void BuyFuel(Shopper player, Random chance)
    {
        // Empty the tank, since the best offers need that and these races are too short for it.
        var now = m_Time.GetUtcNow().ToUnixTimeSeconds();
        // Sets the fuel to 0 as of the current simulated time and ends any limitless fuel. It
        // changes only an existing document; without one, nothing happens.
        Run($"""
            UPDATE documents SET value = json_set(value, '$.Fuel', 0, '$.FuelTime', {now}, '$.LimitlessExpireTime', 0)
            WHERE account = '{player.Id}' AND name = 'FUEL'
            """);
        player.Wish(new StartRaceArguments());
        switch (chance.Next(4))
        {
            case 0: player.Wish(new UseFuelOfferRequest()); break;
            case 1: player.Wish(new UseFuelSpecialOfferRequest("ad")); break;
            case 2: player.Wish(new UseFuelSpecialOfferRequest("timed")); break;
            // The index is drawn for every type, also for those other than "capacity".
            default: player.Wish(new BuyFuelRequest(chance.GetItems(["ad", "single", "timed", "capacity"], 1)[0], chance.Next(3))); break;
        }
    }

    private void Watch(Shopper player, Random chance)
    {
        // Claims the clip that an earlier call began, and begins the next one below. Other wishes
        // and simulated time lie between the two, and the first call has nothing to claim.
        if (player.Clips.TryDequeue(out var clip))
        {
            var reason = chance.GetItems(["Fuel", "Gift", "MissionRestart", "VehiclePaint", "FreeReward", "ForgiveLostBet"], 1)[0];
            player.Wish(new WatchedRewardedAdRequest(reason, reason == "FreeReward" ? chance.Next(3) : null, clip));
        }

        player.Clips.Enqueue($"clip {m_Clips}");
        player.Ask(new BeginRewardedAdRequest($"clip {m_Clips}"));
    }

    private static void Pay(Shopper player, Random chance)
    {
        // There may be no offer. The third choice below then asks for an empty product without an
        // id.
        var offer = player.Ask(new GetBundleOffersRequest()).LIMITED_OFFER.CurrentOffers.FirstOrDefault();
        var (product, id) = chance.Next(3) switch
        {
            0 => ("com.corvane.duneshift.pack1", null),
            1 => ("com.corvane.duneshift.noadsoffer", null),
            _ => (offer?.TokenId ?? "", offer?.Id),
        };
        // Without a receipt there is nothing to redeem.
        if (player.Wish(new PayAtTillRequest(product, id)) is not { Receipt: { } receipt }) return;
        var proof = ServicePlayer.Proof(receipt);
        // Sends the same receipt in one of two forms: only its payload, or its JSON with the
        // signature. It comes before the bundles are redeemed, which need the payment.
        if (chance.Next(2) == 0) player.Wish(new ValidateIosReceiptRequest(JsonNode.Parse(receipt)!["Payload"]!.GetValue<string>(), "USD", 0));
        else player.Wish(new ValidateReceiptRequest(proof["ReceiptJson"]!.GetValue<string>(), proof["Signature"]!.GetValue<string>(), "USD", 0));
        player.Wish(new RedeemFixedBundleOfferRequest());
        if (id != null) player.Wish(new RedeemBundleRequest(id));
    }

    private static void FinishMission(Shopper player, Random chance)
    {
        // Needs at least one active mission, since the index below would fail on an empty list.
        var missions = player.Ask(new GetClientMissionData2Request()).ActiveMissionProgressions;
        var mission = missions[chance.Next(missions.Length)];
        // All levels are done, so there is none to complete, and the mission is restarted instead.
        if (mission.Level >= mission.Levels.Length)
        {
            player.Wish(new RestartMissionWithRewardedAdRequest(mission.Id, mission.MissionGroup));
            return;
        }

        // The progress is saved first, so that the completion that follows, for the same level,
        // finds it.
        player.Ask(new SaveMissionProgressionsRequest(
            [new MissionProgressionDto { Id = mission.Id, MissionGroup = mission.MissionGroup, Level = mission.Level, Progress = 1, Acquired = mission.Acquired }]));
        player.Wish(new CompleteMissionRequest(mission.Id, mission.MissionGroup, mission.Level, mission.Restarts, mission.Acquired));
    }

    /// <summary>
    /// The friend gives to the player too, so that the inbox has something to claim. The first gift
    /// there may also be one left from an earlier round.
    /// </summary>
    private void Give(Shopper player)
    {
        player.Wish(new SendGiftToFriendRequest(m_Friend.Id));
        m_Friend.Wish(new SendGiftToFriendRequest(player.Id));
        if (player.Ask(new GetInboxRequest()).RGIFTS.FirstOrDefault() is { } gift) player.Wish(new ClaimGiftFromFriendRequest(gift.GiftId));
    }
}
