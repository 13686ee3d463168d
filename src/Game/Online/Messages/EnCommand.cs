namespace Duneshift.Game.Online.Messages;

/// <summary>What a short message with one number is about. The values travel between players.</summary>
public enum EnCommand
{
    /// <summary>1 to race again.</summary>
    RaceAgain = 1,

    /// <summary>The sender's race time, in the bits of a float.</summary>
    Finished = 2,

    /// <summary>The place of a traffic car in the leader's list.</summary>
    HitAICar = 3,

    Score = 4,

    Chat = 5,

    /// <summary>How many metres the race is long.</summary>
    RepositionFinish = 6,

    /// <summary>The strength of the sender's car, in hundredths.</summary>
    VehicleScore = 7,

    Weather = 8,
}
