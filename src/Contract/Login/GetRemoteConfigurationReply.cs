using System.Text.Json.Nodes;

namespace Duneshift.Contract;

/// <param name="Tag">The group of players that this one belongs to.</param>
internal sealed record GetRemoteConfigurationReply(string Tag, JsonObject Values);
