using Duneshift.Services.Friends;
using Duneshift.Services.Gifts;
using Duneshift.Services.Missions;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Login;

/// <summary>Everything about the player that the login itself doesn't tell.</summary>
internal sealed class GetWelcomeData : ServiceFunction<GetWelcomeDataRequest, WelcomeData>
{
    public override bool TakesEffectOnce => false;

    public override WelcomeData Answer(Call call, GetWelcomeDataRequest wish)
    {
        var (player, tables) = (call.Player, call.Tables);
        player.Statistics[PlayerMissions.ClockAhead] = wish.UtcDiffSeconds;
        // The game asks for the missions next, and that may get lost. What it sends then already counts towards them.
        PlayerMissions.Of(call).HandOut();
        return new WelcomeData
        {
            countryUN = Flag.Of(player),
            IsAdmin = player.IsAdmin,
            ClaimedLevel = LevelRewards.ClaimedBy(player),
            ClaimedLevelXp = LevelRewards.XpClaimedBy(player),
            STATS = Career.Of(player),
            ChallengeMode = ContractJson.Write(ChallengeLadder.Of(player)),
            ChallengeReward = tables.TitleData["CHALLENGE_REWARD"],
            OWNED_GARAGE_COUNT = GaragePlaces.CountOf(player),
            GARAGE_POSITIONS = GaragePlaces.Of(player, tables.Economy.Start.Cars),
            USER_PREFERENCES = Preferences.Of(player),
            EXPRESSIONS_INVENTORY = OwnedExpressions.Of(player),
            ROOMS = tables.Rooms,
            ROOM_PROGRESS = RoomProgress.Of(player, tables.RoomList.Length),
            FreeRewards = FreeRewards.Tell(call),
            RGIFTS = FriendGifts.Of(call),
            RFREQUESTS = FriendRequests.Of(call),
            SENTGIFTS = FriendGifts.SentTo(call),
            SentGiftCount = player.Statistics.Count(FriendGifts.SentCount),
            RewardedAd = AdvertLimit.Of(call),
            FUELSETTINGS = tables.Economy.FuelSettings,
            FixedBundleOffers = tables.Economy.FixedBundleOffers,
            PowerUpPrices = tables.Economy.PowerUpPrices,
        };
    }
}
