namespace Duneshift.Game.Store;

/// <summary>The steps of a purchase.</summary>
public enum PurchaseStep
{
    /// <summary>The player has not decided yet.</summary>
    Offered,

    /// <summary>The player has confirmed it. The services haven't answered yet, or the goods haven't arrived.</summary>
    OnItsWay,
    Bought,
    Failed,
}
