using System.Text.Json.Nodes;

namespace Duneshift.Game.Store;

/// <summary>The details of a payment, with the shop's signature.</summary>
public sealed class Payload
{
    public JsonNode? json;

    public JsonNode? signature;
}
