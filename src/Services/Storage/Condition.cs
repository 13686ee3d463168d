namespace Duneshift.Services.Storage;

/// <summary>What is left of a database's file, from the worst to the best.</summary>
internal enum Condition
{
    Missing,

    /// <summary>It can't be opened.</summary>
    Lost,

    /// <summary>It can be opened, but a part of it is lost.</summary>
    Damaged,

    Sound,
}
