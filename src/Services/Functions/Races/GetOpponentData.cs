using Duneshift.Services.Friends;
using Duneshift.Services.Players;
using Duneshift.Services.Races;

namespace Duneshift.Services.Functions.Races;

/// <summary>Finds a bot that suits the player: a rival of about the same experience, in a car of the same tier.</summary>
internal sealed class GetOpponentData : ServiceFunction<GetOpponentDataRequest, GetOpponentDataReply>
{
    private const int Bot = 1;

    public override GetOpponentDataReply Answer(Call call, GetOpponentDataRequest wish)
    {
        // Newcomers race bots that make mistakes, unless somebody else is there: two friends who have just joined want to meet each
        // other. Later, players only get a bot when no other player is found.
        var isNewcomer = call.Player.Statistics[PublicStatistic.MultiplayerRaceCount] <= call.Tables.LandingMatchCount;
        if (!wish.ForceB && (!isNewcomer || call.Push.ReachesOthersThan(call.Player.Id))) return new GetOpponentDataReply();

        var isFriend = wish.Friend is { } friend && FriendList.Has(call, friend) && !Accounts.IsPerson(call.Data, friend);
        var rival = call.PlayerWith(isFriend ? wish.Friend! : Rivals.Near(call));
        var car = RivalProfiles.CarFor(rival, call.Tables, call.Tables.Cars.GetValueOrDefault(wish.MyVehicle ?? "")?.Tier ?? 1);
        // The profile then shows it among the rival's own.
        rival.Statistics.Raise(PublicStatistic.VehicleIndex, car.CarId);
        rival.SeenNow();
        return new GetOpponentDataReply
        {
            PlayerLeaderboardEntry = new Board(call, PublicStatistic.Score).RowOf(rival.Id),
            LastMatches = rival.Statistics.Count(MatchRecord.LastWins),
            VehicleId = car.CarName,
            PlayerType = Bot,
            BType = isNewcomer ? "LandingPlayer" : "MatchmakingFallback",
            BIndex = 0,
            VP = "Normal",
        };
    }
}
