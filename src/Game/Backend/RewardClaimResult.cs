using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Backend;

/// <summary>What a claimed reward changed; each flag says whether the value after it counts.</summary>
public sealed class RewardClaimResult
{
    public bool UpdatedCO;

    public int NewAmountCO;

    public bool UpdatedDI;

    public int NewAmountDI;

    public bool UpdatedFuel;

    [JsonInclude]
    internal FuelModel? NewFuel;

    public bool UpdatedInventory;

    public JsonArray? NewInventory;
}
