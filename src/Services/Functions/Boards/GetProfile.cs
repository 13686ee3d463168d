using Duneshift.Services.Missions;
using Duneshift.Services.Players;
using Duneshift.Services.Races;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Functions.Boards;

/// <summary>Returns a player's public profile.</summary>
internal sealed class GetProfile : ServiceFunction<GetProfileRequest, GetProfileReply>
{
    /// <summary>Only the games look after this one.</summary>
    private const string SpendingMission = "TotalCurrencySpentMission";

    public override GetProfileReply Answer(Call call, GetProfileRequest wish)
    {
        var their = call.As(Accounts.Find(call, wish.PlayerId).Id);
        var (player, profile, cars) = (their.Player, their.Player.Profile(), CarsOf(their));
        return new GetProfileReply
        {
            PlayerId = player.Id,
            DisplayName = profile.DisplayName,
            AvatarUrl = profile.AvatarUrl,
            LastLogin = DateTimeOffset.FromUnixTimeSeconds(player.Statistics[Statistics.Activity]).UtcDateTime,
            LastUsedVehicle = player.Statistics.Count(PublicStatistic.VehicleIndex),
            Vehicles = cars.ConvertAll(car => car.CarName),
            GarageWorth = wish.WithGarageWorth ? cars.Sum(car => WorthOf(their, car, wish.StoreId ?? "")) : null,
            Matches = [.. MatchHistory.Tell(call, player)],
            Statistics =
            [
                .. Board.ShownOf(call, player.Id).Select(each => new StatisticRow(each.Key, each.Value)),
                new StatisticRow(PublicStatistic.Distance, player.Statistics.Count(Statistics.Metres)),
            ],
            Achievements =
            [
                .. PlayerMissions.Of(their).All()
                    .Where(mission => mission.Set.Group == MissionGroups.Achievements && mission.Kind != SpendingMission)
                    .Select(mission => mission.Tell()),
            ],
            KeyTrophies = RoomProgress.Of(player, call.Tables.RoomList.Length).ROOMS
                .Select((room, index) => (room.CompleteCount, index)).ToDictionary(each => each.index, each => each.CompleteCount),
            EquippedExpressions = Preferences.Of(player).EquippedExpressions,
        };
    }

    private static List<CarRow> CarsOf(Call their) => [.. Accounts.IsPerson(their.Data, their.Player.Id)
        ? their.Tables.Cars.Values.Where(car => their.Player.Belongings.Owns(car.CarName))
        : RivalProfiles.CarsOf(their.Player, their.Tables)];

    private static int WorthOf(Call their, CarRow car, string store)
    {
        var prices = their.Tables.PricesOf(car, store);
        return CarWorth.Of(prices.GetValueOrDefault(Currency.Coins), prices.GetValueOrDefault(Currency.Diamonds));
    }
}
