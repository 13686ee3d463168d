using Duneshift.Services.Missions;
using Duneshift.Services.Races;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>What made-up drivers have to show for their races on their profiles, like everybody else.</summary>
internal static class RivalShowcase
{
    private const int MostKeys = 9;
    private const int MatchesInDay = 5;

    /// <param name="rival">Has raced before anybody looked.</param>
    /// <param name="tables">Say what there is to have.</param>
    /// <param name="chance">Its own.</param>
    /// <param name="skill">0 to 1.</param>
    public static void SetUp(Player rival, GameTables tables, Random chance, double skill)
    {
        Dress(rival, tables, chance, skill);
        Achieve(rival, tables, chance, skill);
        var progress = RoomProgress.Of(rival, tables.RoomList.Length);
        for (var room = 0; room <= skill * (progress.ROOMS.Count - 1); room++)
            progress.ROOMS[room].CompleteCount = chance.Next((int)(skill * MostKeys) + 1);
        progress.Save(rival);
    }

    /// <summary>Adds the last matches of a day.</summary>
    /// <param name="rival">Who raced.</param>
    /// <param name="opponents">Those of about the same strength.</param>
    /// <param name="chance">That of the day.</param>
    /// <param name="races">How many there were.</param>
    public static void Remember(Player rival, IReadOnlyList<string> opponents, Random chance, int races)
    {
        for (var match = 0; match < Math.Min(races, MatchesInDay); match++)
            MatchHistory.Add(rival, opponents[chance.Next(opponents.Count)], chance.Next(5) < 3 ? 1 : -1);
    }

    private static void Dress(Player rival, GameTables tables, Random chance, double skill)
    {
        Preferences.Write(rival, new EquippedExpressions
        {
            EquippedHelmet = Choose("Helmets"), EquippedGlove = Choose("Gloves"), EquippedSuit = Choose("Suits"),
        });

        int Choose(string category)
        {
            var gear = tables.Expressions.In(category);
            return gear[chance.Next((int)Math.Clamp(gear.Count * (0.3 + skill), 1, gear.Count))];
        }
    }

    private static void Achieve(Player rival, GameTables tables, Random chance, double skill)
    {
        var group = Array.Find(tables.Missions.Groups, group => group.Name == MissionsTable.AchievementGroup)!;
        var missions = group.SetOf(0).Select(row => new MissionState
        {
            Id = row.Id, Level = (int)Math.Min(row.Levels.Length, row.Levels.Length * skill * 2 * chance.NextDouble()),
        });
        PlayerMissions.Begin(rival, new MissionSet(group.Name, 0, 1) { Missions = [.. missions] });
    }
}
