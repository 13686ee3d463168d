namespace Duneshift.Contract.Rooms;

/// <summary>The first byte of every packet between a game and the rooms.</summary>
internal enum RoomSignal : byte
{
    /// <summary>A race message for the opponent; all arrive, in their order.</summary>
    Message = 1,

    /// <summary>The state of a car for the opponent; only the newest counts.</summary>
    State = 2,

    /// <summary>To the rooms: the room's name (empty for any), the map and the player's card.</summary>
    Join = 16,

    /// <summary>To the rooms: ready for the countdown.</summary>
    Countdown = 17,

    /// <summary>To the rooms: the player has finished, or was stopped because the opponent was first.</summary>
    Finished = 18,

    /// <summary>
    /// To both players when the second one has joined: whether they lead, the opponent's id, name and card, and how fast the
    /// opponent's cars can be.
    /// </summary>
    Ready = 19,

    /// <summary>To the remaining player: the opponent has left, and whether the race had begun.</summary>
    Left = 20,

    /// <summary>To the rooms: the player's countdown is over.</summary>
    Started = 22,

    /// <summary>To the rooms: the player leaves; sent after all other messages.</summary>
    Leave = 23,
}
