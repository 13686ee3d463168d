using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>A player's trophies and wins in the bet rooms.</summary>
internal sealed class RoomProgress
{
    private const string Document = "ROOM_PROGRESS";

    /// <summary>Rooms once unlocked stay open, also when trophies are lost again.</summary>
    public int MaxTrophyReached { get; set; }

    public List<Room> ROOMS { get; init; } = [];

    /// <summary>As stored, with an entry for each room there is.</summary>
    public static RoomProgress Of(Player player, int rooms)
    {
        var progress = player.Documents.Read<RoomProgress>(Document) ?? new RoomProgress();
        while (progress.ROOMS.Count < rooms) progress.ROOMS.Add(new Room());
        return progress;
    }

    public void Save(Player player)
    {
        var trophies = ROOMS.Sum(room => room.Trophy);
        MaxTrophyReached = Math.Max(MaxTrophyReached, trophies);
        player.Statistics["trophy"] = trophies;
        player.Documents.Write(Document, this);
    }

    internal sealed class Room
    {
        public int Trophy { get; set; }

        /// <summary>How often its prize was claimed.</summary>
        public int CompleteCount { get; set; }

        /// <summary>Wins towards the next key.</summary>
        public int Wins { get; set; }
    }
}
