using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online;

namespace Duneshift.Game.Race;

/// <summary>Season and time of day of the next race, and the code by which two players agree on them.</summary>
public sealed partial class GameManager
{
    /// <summary>Free races that a new player drives before night falls, while the road is easy to read.</summary>
    private const int RacesBeforeNight = 3;

    /// <summary>Chooses both at random by the map's chances.</summary>
    public static void UpdateEnvironmentByMap()
    {
        if (MapRepository.Instance.GetMapInfo(MapName) is not { } map) return;
        if (map.SeasonProbs is { } seasons) Season = Utility.IndexToSeason(seasons.GetProbableIndex());
        if (map.TimesOfDayProbs is { } times) DayStatus = Utility.IndexToDayStatus(times.GetProbableIndex());
        if (IsEndless && DayStatus == DayStatus.Night && Registry.EndlessPlayedCount < RacesBeforeNight) DayStatus = DayStatus.Day;
    }

    /// <summary>A challenge brings its own road, season and light.</summary>
    public static void UpdateEnvironmentByLevel()
    {
        if (!IsChallenge) return;
        var level = CurrentChallengeModeLevel;
        (MapName, Season, DayStatus) = (level.MapId, level.Season, level.DayStatus);
    }

    /// <summary>Limits both to what the selected bet room allows.</summary>
    public static void UpdateEnvironmentByRoom()
    {
        if (GetCurrentRoom() is not { } room) return;
        Season = Fit(Season, room.Season, Season.Summer);
        DayStatus = Fit(DayStatus, room.DayStatus, DayStatus.Day);
    }

    public static void UpdateWeatherByRoom(ref Weather weather)
    {
        if (GetCurrentRoom() is { } room) weather = Fit(weather, room.Weather, Weather.Clear);
    }

    /// <summary>The bet room that the player has chosen; null if there are no stakes.</summary>
    internal static RoomViewModel? GetCurrentRoom() => MultiplayerManager.SelectedRoom < 0 || !MultiplayerManager.IsBetSystemActive
        ? null
        : OnlineServicePF.GetRoomsViewModel().ROOMS.ElementAtOrDefault(MultiplayerManager.SelectedRoom);

    /// <summary>Time of day in the upper four bits, season in the lower.</summary>
    public static int GetEnvironmentCode() => (((int)DayStatus << 4) & 0xFF) | ((int)Season & 0xF);

    public static void GetEnvironmentFromCode(int code, out Season season, out DayStatus dayStatus) =>
        (season, dayStatus) = ((Season)(code & 0xF), (DayStatus)((code >> 4) & 0xF));

    /// <summary>
    /// Replaces a value that the room doesn't have with the usual one or, if the room doesn't have that either, with one of the
    /// room's own.
    /// </summary>
    private static T Fit<T>(T drawn, T[]? allowed, T usual)
    {
        if (allowed is not [var first, ..]) return usual;
        return allowed.Contains(drawn) ? drawn : allowed.Contains(usual) ? usual : first;
    }
}
