using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online;

namespace Duneshift.Game.Race;

/// <summary>The maps and lengths of races between two players.</summary>
public sealed partial class GameManager
{
    private const int UsualRaceDistance = 2500;

    /// <summary>Developer setting: where opponents are looked for.</summary>
    public static MultiplayerConnectionType MultiplayerConnection { get; set; }

    /// <summary>In metres; the chosen bet room sets its own.</summary>
    public static int GetRaceDistance() => GetCurrentRoom()?.RaceDistance ?? UsualRaceDistance;

    /// <summary>The maps of a bet room that this game has too.</summary>
    public static List<string> GetRoomMaps(int room)
    {
        var rooms = OnlineServicePF.Rooms.ROOMS;
        return room >= 0 && room < rooms.Count
            ? [.. rooms[room].Maps.Distinct().Where(MapRepository.Instance.MapExists)]
            : [MapRepository.DefaultMap];
    }

    /// <summary>The car that the opponent gets to see.</summary>
    public static MatchmakingCustomDataModel GetMyMatchmakingCustomDataModel()
    {
        var car = MultiplayerManager.UserCar;
        return new MatchmakingCustomDataModel { VehicleData = OnlineServicePF.GetOwnedVehicle(car) ?? new OwnedVehicle(car) };
    }
}
