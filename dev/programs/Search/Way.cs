/*
 * Lists the scripted sequences that FaultSearch repeats with a fault at each request. The helpers
 * at the end build the steps, and Act.Do performs them. Buttons are given by SeenButton.Name: the
 * type of the panel, the type of the button, and its number among its kind, counted from 1. A
 * click on a name that isn't found is passed over silently, so after a change to panels or their
 * order, these names must be checked, or a way tests less than it says.
 */
namespace Duneshift.Search;

/// <summary>A short sequence of actions in which something is paid or earned.</summary>
public sealed record Way(string Name, PlayerKind Player, params Act[] Acts)
{
    /// <summary>
    /// The names are the arguments after "faults". The kind of player must suit the steps: Rich can
    /// pay, and Promoted isn't led home first, so what waits there is still open.
    /// </summary>
    public static IReadOnlyList<Way> All { get; } =
    [
        new("leave a duel", PlayerKind.Rich, Race(GameMode.MultiRandom), Drive(3), Press("Escape"), Click("ApprovePanel/DialogButton 1")),
        new("lose a duel", PlayerKind.Rich, Race(GameMode.MultiRandom), End("lost")),
        new("win a duel", PlayerKind.Rich, Race(GameMode.MultiRandom), End("won")),
        new("be killed in a duel", PlayerKind.Rich, Race(GameMode.MultiRandom), Drive(3), new Act(ActKind.Restart, "", 1)),
        new("drive alone", PlayerKind.Beginner, Race(GameMode.Single), Drive(12), Press("Escape"), Press("Escape"), Press("Escape")),
        new("win a challenge", PlayerKind.Rich, Race(GameMode.Challenge), End("won")),
        new("upgrade", PlayerKind.Rich, Click("UpgradeItem/PriceKey 2"), Click("ApprovePanel/DialogButton 1")),
        new("upgrade for a video", PlayerKind.Beginner, Click("UpgradeItem/Button 1"), Rest, Rest, Rest),
        new("buy a car", PlayerKind.Rich, Click("BottomPanel/Button 1"), Click("BottomPanel/PriceButton 1"), Click("ApprovePanel/DialogButton 1")),
        new("pay at the till", PlayerKind.Beginner, Click("TopPanel/IconButton 2"), Click("GoldItem/Button 1"), Click("CheckoutPlate/MainButton 1"), Rest),
        new("buy a bundle", PlayerKind.Beginner, Click("IngarageUI/SpecialOfferPanel 1"), Click("LimitedItem/Button 1"), Click("CheckoutPlate/MainButton 1"), Rest),
        new("buy a larger tank", PlayerKind.Rich, Click("TopPanel/IconButton 2"), Supplies, Click("FuelCapacityItem/PriceKey 2"),
            Click("ApprovePanel/DialogButton 1")),
        new("buy power-ups", PlayerKind.Rich, Click("TopPanel/IconButton 2"), Supplies, Click("ConsumableItem/PriceKey 1"),
            Click("ApprovePanel/DialogButton 1")),
        new("fill up for a video", PlayerKind.Beginner, Click("TopPanel/IconButton 2"), Supplies, Click("FuelStoreItem/MainButton 1"), Rest, Rest, Rest),
        new("take what waits at home", PlayerKind.Promoted, Rest, Press("Enter"), Rest, Press("Enter"), Rest),
    ];

    /// <summary>Opens the store's page for power-ups and fuel.</summary>
    private static Act Supplies => Click("ShopTabPanel/TabButton 2");

    /// <summary>
    /// Lets time pass without input; three in a row give a video 12 s.
    /// </summary>
    private static Act Rest => new(ActKind.Wait, "", 4);

    public override string ToString() => Name;

    /// <summary>
    /// Needs no pause, since Act.Do itself waits for the race to run.
    /// </summary>
    private static Act Race(GameMode mode) => new(ActKind.Race, $"{mode}", 0);

    private static Act Drive(float seconds) => new(ActKind.Drive, "", seconds);

    /// <summary>
    /// The 8 s leave the car time to cover the last stretch and the game time to settle the result.
    /// </summary>
    private static Act End(string how) => new(ActKind.End, how, 8);

    /// <summary>
    /// The name must be one of Key, since Enum.Parse throws for others.
    /// </summary>
    private static Act Press(string key) => new(ActKind.Key, key, 1);

    private static Act Click(string button) => new(ActKind.Press, button, 1);
}
