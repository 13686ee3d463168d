using System.Text.Json.Nodes;

namespace Duneshift.Game.Store;

/// <summary>What was paid for, and the signature of the shop that says so.</summary>
public sealed class Payload
{
    public JsonNode? json;

    public JsonNode? signature;
}
