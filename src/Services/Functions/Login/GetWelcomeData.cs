using System.Text.Json.Nodes;
using Duneshift.Services.Friends;
using Duneshift.Services.Gifts;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Login;

/// <summary>Everything about the player that the login itself doesn't tell.</summary>
internal sealed class GetWelcomeData : UntypedFunction
{
    public override object Answer(Call call)
    {
        var (player, statistics) = (call.Player, call.Player.Statistics);
        return new JsonObject
        {
            ["countryUN"] = statistics["country"],
            ["FUEL"] = Json(player.Tank.Read()),
            ["IsAdmin"] = player.IsAdmin,
            ["ClaimedLevel"] = LevelRewards.ClaimedBy(player),
            ["ClaimedLevelXp"] = statistics[LevelRewards.ClaimedXp],
            ["UpgradeCount"] = statistics["UpgradeCount"],
            ["PaintCount"] = statistics["PaintCount"],
            ["SkinCount"] = statistics["SkinCount"],
            ["STATS"] = Json(Career.Of(player)),
            ["SpentCO"] = player.Wallet.SpentCoins,
            ["SpentDI"] = player.Wallet.SpentDiamonds,
            ["ChallengeMode"] = ServiceJson.Write(ChallengeLadder.Of(player)),
            ["OWNED_GARAGE_COUNT"] = GarageLayout.CountOf(player),
            ["GARAGE_POSITIONS"] = Json(GarageLayout.Of(player, call.Tables.Economy.Start.Cars)),
            ["USER_PREFERENCES"] = Json(Preferences.Of(player)),
            ["EXPRESSIONS_INVENTORY"] = Json(OwnedExpressions.Of(player)),
            ["ROOMS"] = call.Tables.Rooms.DeepClone(),
            ["ROOM_PROGRESS"] = Json(RoomProgress.Of(player, call.Tables.RoomList.Length)),
            ["CO"] = player.Wallet.Coins,
            ["FreeRewards"] = Json(FreeRewards.Tell(call)),
            ["RGIFTS"] = Json(FriendGifts.Of(call)),
            ["RFREQUESTS"] = Json(FriendRequests.Of(call)),
            ["SENTGIFTS"] = Json(FriendGifts.SentTo(call)),
            ["SentGiftCount"] = statistics["SentGiftCount"],
            ["RewardedAdCounters"] = Json(WatchedAdverts.Of(player)),
            ["RewardedAd"] = Json(AdvertLimit.Of(call)),
            ["FUELSETTINGS"] = call.Tables.Settings["FUELSETTINGS"]!.DeepClone(),
            ["FixedBundleOffers"] = call.Tables.Settings["FixedBundleOffers"]!.DeepClone(),
            ["PowerUpPrices"] = call.Tables.Settings["PowerUpPrices"]!.DeepClone(),
        };
    }

    private static JsonNode? Json(object value) => JsonNode.Parse(ServiceJson.Write(value));
}
