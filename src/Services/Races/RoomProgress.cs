using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>A player's trophies and wins in the bet rooms, as they are stored.</summary>
internal sealed class RoomProgress : RoomProgressionsModel
{
    private const string Document = "ROOM_PROGRESS";

    /// <summary>With an entry for each room there is.</summary>
    public static RoomProgress Of(Player player, int rooms)
    {
        var progress = player.Documents.Read<RoomProgress>(Document) ?? new RoomProgress();
        while (progress.ROOMS.Count < rooms) progress.ROOMS.Add(new RoomProgressModel { Wins = 0 });
        return progress;
    }

    public void Save(Player player)
    {
        var trophies = ROOMS.Sum(room => room.Trophy);
        MaxTrophyReached = Math.Max(MaxTrophyReached, trophies);
        player.Statistics[PublicStatistic.Trophy] = trophies;
        player.Documents.Write(Document, this);
    }
}
