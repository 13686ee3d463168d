/*
 * Turns a watched advert into its reward, chosen by RewardType. Answer first spends the clip at
 * AdvertClock, where BeginRewardedAd has noted it. Some types then pay at once, such as coins for
 * a race or a lost stake; others only raise a counter, which a later request such as BuyItem or
 * BuyFuel uses up. Complete adds the current career, free rewards and advert limit to the reply.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Services.Functions.Missions;
using Duneshift.Services.Gifts;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Store;

/// <summary>Grants the reward for a completely watched advert, or records it for the request that uses it.</summary>
internal sealed class WatchedRewardedAd : ServiceFunction<WatchedRewardedAdRequest, WatchedRewardedAdReply>
{
    public override WatchedRewardedAdReply Answer(Call call, WatchedRewardedAdRequest wish)
    {
        var player = call.Player;
        // Comes before the switch, so that every reward type uses up its clip, even those that
        // grant nothing here.
        AdvertClock.Spend(call, wish.Clip);
        switch (wish.RewardType)
        {
            case "RaceMultiplier":
                Multiply(call, wish.RewardParameter);
                break;
            case "ForgiveLostBet":
                // The stake has to be paid before it is cleared. Clearing it makes a second advert
                // for the same loss earn 0.
                player.Wallet.Earn(Currency.Coins, player.Statistics[OpenBet.LostStake], "Stake taken back");
                player.Statistics[OpenBet.LostStake] = 0;
                break;
            // All four types feed the same store of fuel adverts; whether one buys the normal or
            // the special amount is decided by the request that spends it.
            case "Fuel" or "FuelWantMore" or "FuelSpecialOffer" or "FuelSpecialWantMore":
                FuelAdverts.Add(player);
                break;
            case "Gift":
                player.Statistics.Add(VideoGifts.Adverts, 1);
                break;
            case "FreeReward":
                FreeRewards.Take(call, Parameter<int>(wish), MultiStageClaimableStageType.RewardedClaim);
                break;
            case "MissionRestart":
                player.Statistics.Add(RestartMissionWithRewardedAd.Adverts, 1);
                break;
            case "RewardedItemUnlock":
                CountTowardsCar(call, Parameter<string>(wish) ?? "");
                break;
            case "RewardedExpressionsUnlock":
                CountTowardsExpression(call, Parameter<Expression>(wish));
                break;
            // The counter is named after the reward type alone, so adverts for one vehicle's paint
            // count for the player's other vehicles too.
            case "VehicleUpgrade" or "VehiclePaint" or "VehicleSkin":
                Count(call, watched => watched.For(wish.RewardType));
                break;
            case "TestDrive" or "ContinueEndless" or "ContinueChallenge":
                // The game itself grants these.
                break;
            default:
                throw Refusal.BadRequest(RefusalReason.UnknownReward, "There are no clips for that");
        }

        // Reached by the types that grant nothing here as well, so their adverts are counted too.
        // An unknown type has thrown before this.
        player.Statistics.Add(Statistics.RewardedAdCount, 1);
        return new WatchedRewardedAdReply { Booked = call.Now };
    }

    protected override WatchedRewardedAdReply Complete(Call call, WatchedRewardedAdRequest wish, WatchedRewardedAdReply answer)
    {
        var updates = new ModelUpdatesResponse { FreeRewards = FreeRewards.Tell(call), RewardedAd = AdvertLimit.Of(call) };
        // Games of an earlier version look for the balances there.
        call.Player.Fill(updates);
        return answer with { STATS = Career.Of(call.Player), ModelUpdatesResponse = updates };
    }

    /// <summary>
    /// Reads the parameter as the type that the reward needs. If it is missing, int gives 0, while
    /// string and Expression give null, which their callers replace. JSON of the wrong shape is
    /// refused as a bad request.
    /// </summary>
    private static T? Parameter<T>(WatchedRewardedAdRequest wish)
    {
        try
        {
            return wish.RewardParameter == null ? default : wish.RewardParameter.Deserialize<T>(ServiceJson.Options);
        }
        catch (JsonException fault)
        {
            throw Refusal.BadRequest(RefusalReason.InvalidArguments, fault.Message);
        }
    }

    private static void CountTowardsCar(Call call, string name)
    {
        // Refuses adverts that could never be used: for a car without an advert price or one the
        // player owns. The level is checked by BuyItem, when the adverts are spent.
        if (!call.Tables.Cars.TryGetValue(name, out var car) || car.AdPrice <= 0 || call.Player.Belongings.Owns(name))
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"\"{name}\" cannot be had for adverts");
        Count(call, watched => watched.For(name));
    }

    private static void CountTowardsExpression(Call call, Expression? wish)
    {
        var (category, id) = (wish?.Category ?? "", wish?.Id ?? 0);
        var thing = call.Tables.Expressions.Find(category, id);
        // Unlike for cars, the level is checked already here: an expression for level 8 collects
        // no adverts from a player at level 7.
        if (thing.RewardedAdCost <= 0 || thing.RequiredLevel > call.Player.Level || OwnedExpressions.Of(call.Player).Of(category).Contains(id))
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"{category} {id} cannot be had for adverts");
        Count(call, watched => watched.For(category, id));
    }

    /// <summary>
    /// Cars, expressions and vehicle work are counted through here and so draw on AdvertLimit. The
    /// function passed in must return the counter held by the watched adverts themselves, because
    /// its Count is raised in place.
    /// </summary>
    private static void Count(Call call, Func<RewardedAdCountersDto, RewardedAdCountersDto.Counter> counter)
    {
        AdvertLimit.Take(call);
        WatchedAdverts.Change(call.Player, watched => counter(watched).Count++);
    }

    /// <summary>Multiplies a race's coins. The requested amount must be a multiple of what one of the last races has paid.</summary>
    private static void Multiply(Call call, JsonNode? wish)
    {
        // Take comes last, so it only sees an amount that was read as a whole number; a missing
        // parameter, a text or an object is refused before.
        if (wish is not JsonValue value || !value.TryGetValue(out int amount) || !UnmultipliedCoins.Take(call.Player, amount))
            throw Refusal.BadRequest(RefusalReason.NotClaimable, $"The last races leave nothing to multiply to {wish}");
        // The player earns what TakeForVideo returns, which needn't be the requested amount.
        call.Player.Wallet.Earn(Currency.Coins, PaidTime.Of(call).TakeForVideo(amount), "Race multiplied");
    }

    /// <summary>
    /// The parameter of RewardedExpressionsUnlock. Category may be null, because the JSON can lack
    /// it.
    /// </summary>
    private sealed record Expression(string? Category, int Id);
}
