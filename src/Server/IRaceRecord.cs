namespace Duneshift.Server;

/// <summary>The books in which the rooms note what happens. Nobody in a room waits for them.</summary>
internal interface IRaceRecord
{
    /// <summary>Answers the name of the player with this id when the token is theirs, and uses the token up.</summary>
    Task<string?> TakeToken(string id, string token);

    void Begin(RoomRace race, string first, string second);

    void Finish(RoomRace race, string player, long milliseconds);

    /// <summary>The player left a race that went on, or fell silent.</summary>
    void Abandon(RoomRace race, string player);

    /// <summary>Nobody's fault: it had not begun, or both lines fell silent together.</summary>
    void Cancel(RoomRace race);
}
