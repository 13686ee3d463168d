/*
 * Takes comparable snapshots of a player's property from three sources. Equality covers Belongings
 * too, which only OfGame fills. Thus two snapshots of the game can be compared completely, as
 * before and after a restart, and the screen with the services, where both leave it empty. Between
 * game and services, only the balances can be compared.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Store;
using Duneshift.Services;

namespace Duneshift.Search;

/// <summary>What a player has earned and bought, according to the game, the screen or the services.</summary>
public sealed record Books(int Coins, int Diamonds)
{
    /// <summary>Everything except the balances that must survive a restart.</summary>
    public string Belongings { get; private init; } = "";

    /// <summary>The state in the game.</summary>
    public static Books OfGame() => new(OnlineServicePF.Coins, OnlineServicePF.Diamonds)
    {
        Belongings = string.Join(", ",
            $"{OnlineServicePF.MyXp} XP, level {OnlineServicePF.LastClaimedLevel} claimed",
            $"{OnlineServicePF.MyMultiplayerWinCount} of {OnlineServicePF.MyMultiplayerRaceCount} won",
            $"challenge {OnlineServicePF.ChallengeModeLevel}",
            $"a tank of {OnlineServicePF.Fuel.FuelCapacity}",
            string.Join(" and ", Enum.GetValues<PowerUpType>().Select(type => $"{OnlineServicePF.PowerUpInventory.GetOwnedPowerUpCount(type)} {type}")),
            OnlineServicePF.PurchasedNoAds ? "no adverts" : "adverts",
            JsonSerializer.Serialize(OnlineServicePF.ExpressionsInventory),
            string.Join(", ", OnlineServicePF.OwnedCars.Order(StringComparer.Ordinal).Select(Describe))),
    };

    /// <summary>The balances that the garage shows.</summary>
    public static Books OnScreen(IngarageUI ui) => new(ui.TopPanel.UserGold.Value, ui.TopPanel.UserDiamond.Value);

    /// <summary>
    /// Asks with the session of the running game, so it sees the account that is logged in there. A
    /// currency that is missing in the reply counts as 0.
    /// </summary>
    public static Books OfServices(HostedServices services)
    {
        var reply = services.Call(OnlineServicePF.SessionTicket, "getUserInventory", "{}");
        var balances = JsonNode.Parse(reply.Json)?["Currencies"];
        return new Books((int?)balances?["CO"] ?? 0, (int?)balances?["DI"] ?? 0);
    }

    /// <summary>
    /// Appears in the messages of WrongWay, where it has to show which part differs.
    /// </summary>
    public override string ToString() => $"{Coins} coins, {Diamonds} diamonds{(Belongings.Length > 0 ? ", " : "")}{Belongings}";

    /// <summary>
    /// Writes the five levels without separators: 3, 0, 1, 2 and 0 become "30120". The car must be
    /// an owned one.
    /// </summary>
    private static string Describe(string car)
    {
        var owned = OnlineServicePF.GetOwnedVehicle(car)!;
        return $"{car} {owned.LevelSpeed}{owned.LevelAcceleration}{owned.LevelBrake}{owned.LevelHandling}{owned.LevelNitro} {owned.Color} {owned.Skin}";
    }
}
