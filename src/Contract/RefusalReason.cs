namespace Duneshift.Contract;

/// <summary>Why the services refuse a request. Games know the reasons by these names, which never change.</summary>
internal enum RefusalReason
{
    AccountDeleted,
    AdvertsMissing,
    AlreadyLinked,
    AlreadyOwned,
    Closed,

    /// <summary>The database is damaged where the request needs it.</summary>
    DamagedData,

    DamagedJson,
    DiskFull,
    EnoughForToday,
    HighestLevel,
    ImplausibleResult,
    InsufficientFunds,
    InternalError,
    InvalidArguments,
    InvalidCustomId,
    InvalidName,
    InvalidReceipt,
    InvalidTicket,
    InvalidToken,
    LastWayIn,
    Locked,

    /// <summary>The mission was replaced by the next set, or another device has claimed its level.</summary>
    MissionOver,

    NoSession,
    NoSuchRace,
    NotAFriend,
    NotAllowed,
    NotBought,
    NotClaimable,
    NotOnSale,
    NotOwned,
    NotRestartable,
    RequestIdMissing,
    RequestIdUsed,
    TooEarly,
    TooManyAccounts,
    TooManyDevices,
    TooManyFriends,
    TooManyRequests,
    TooManySignIns,
    TooSoon,
    UnknownBoard,
    UnknownClip,
    UnknownDuel,
    UnknownFunction,
    UnknownGift,
    UnknownPlayer,
    UnknownReward,
    UnknownRoom,
    UnknownTicket,
    WrongPassword,
    WrongPrice,
}
