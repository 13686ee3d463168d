using Duneshift.Game.Catalogues;
using Duneshift.Game.Core;

namespace Duneshift.Game.Race;

/// <summary>Season and time of day of the next race, and the code by which two players agree on them.</summary>
public sealed partial class GameManager
{
    /// <summary>Draws both by the map's chances.</summary>
    public static void UpdateEnvironmentByMap()
    {
        if (MapRepository.Instance.GetMapInfo(MapName) is not { } map) return;
        if (map.SeasonProbs is { } seasons) Season = Utility.IndexToSeason(seasons.GetProbableIndex());
        if (map.TimesOfDayProbs is { } times) DayStatus = Utility.IndexToDayStatus(times.GetProbableIndex());
    }

    /// <summary>Time of day in the upper four bits, season in the lower.</summary>
    public static int GetEnvironmentCode() => (((int)DayStatus << 4) & 0xFF) | ((int)Season & 0xF);

    public static void GetEnvironmentFromCode(int code, out Season season, out DayStatus dayStatus) =>
        (season, dayStatus) = ((Season)(code & 0xF), (DayStatus)((code >> 4) & 0xF));
}
