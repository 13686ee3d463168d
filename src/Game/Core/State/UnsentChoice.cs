using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.State;

/// <summary>A choice of outfit or chat messages that the services haven't confirmed yet.</summary>
/// <param name="Name">The property of <see cref="EquippedExpressions"/> that was chosen.</param>
/// <param name="Value">As JSON.</param>
/// <param name="Time">When it was chosen, in epoch seconds.</param>
/// <param name="PlayerId">The player who chose it.</param>
/// <param name="Server">The server of that account.</param>
internal sealed record UnsentChoice(string Name, JsonNode? Value, long Time, string PlayerId, string? Server) : IUnsent
{
    /// <summary>Called when the services have the choice or can't be reached; null after a restart.</summary>
    [JsonIgnore]
    public Action? Told { get; set; }
}
