using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.State;

/// <summary>Something that the player has put on or has ready to say, on its way to the services.</summary>
/// <param name="Name">What of the <see cref="EquippedExpressions"/> it is.</param>
/// <param name="Value">As JSON.</param>
/// <param name="Time">When it was chosen, in epoch seconds.</param>
/// <param name="PlayerId">Who chose it; empty before the first login.</param>
internal sealed record UnsentChoice(string Name, JsonNode? Value, long Time, string PlayerId)
{
    /// <summary>Who waits until the services know of it, or can't be reached; nobody after a restart.</summary>
    [JsonIgnore]
    public Action? Told { get; set; }
}
