namespace Duneshift.Game.Store;

/// <summary>How far a purchase is.</summary>
public enum PurchaseStep
{
    /// <summary>The player has not decided yet.</summary>
    Offered,

    /// <summary>The player wants it; whether it is paid, and where its goods are, will be known later.</summary>
    OnItsWay,
    Bought,
    Failed,
}
