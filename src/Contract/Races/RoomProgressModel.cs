namespace Duneshift.Contract;

internal sealed class RoomProgressModel
{
    public int Trophy { get; set; }

    /// <summary>How often the room's prize was claimed.</summary>
    public int CompleteCount { get; set; }

    /// <summary>Wins towards the next prize.</summary>
    public int Wins { get; set; } = 5;
}
