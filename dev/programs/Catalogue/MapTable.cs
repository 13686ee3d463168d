/*
 * Prints one row for each map in the repository, with its lanes, its chances of winter and night,
 * and where its pack comes from.
 */
using Duneshift.Game.Catalogues;

namespace Duneshift.Catalogue;

internal static class MapTable
{
    public static void Print()
    {
        Console.WriteLine($"{"MAP",-8}{"TITLE",-18}{"LEVEL",5}{"POINTS",8}{"VIEW M",8}{"LANES",10}{"WINTER",8}{"NIGHT",7}  PACK");
        foreach (var map in MapRepository.Instance.MapList)
        {
            // One sign for each lane, in the map's order: directions -1, -1, 1, 1 give "vv^^".
            var lanes = string.Concat(map.LaneDirections.Select(direction => direction > 0 ? '^' : 'v'));
            Console.WriteLine(
                $"{map.Name,-8}{map.Title,-18}{map.RequiredLevel,5}{$"x{map.ScoreFactor:0.0}",8}{map.AndroidFarClip,8}{lanes,10}"
                + $"{map.SeasonProbs.Probs![0],8:0%}{map.TimesOfDayProbs.Probs![0],7:0%}  {PackPlaces.Describe(map.Name)}");
        }
    }
}
