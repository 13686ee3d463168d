using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.State;

/// <summary>A video that the player has watched completely, and that the services haven't confirmed yet.</summary>
/// <param name="Clip">The id under which the services measure its time.</param>
/// <param name="RequestId">The id by which the services recognise a repeated request, so that they reward it only once.</param>
/// <param name="Reason">The reward for which it was watched, by its name in the services.</param>
/// <param name="Parameter">Details of that reward, as JSON.</param>
/// <param name="PlayerId">The player who watched it.</param>
/// <param name="Server">The server of that account.</param>
internal sealed record UnsentVideo(string Clip, string RequestId, string Reason, JsonNode? Parameter, string PlayerId, string? Server) : IUnsent
{
    /// <summary>Whether it was sent in this run, which also repeats it after a failure.</summary>
    [JsonIgnore]
    public bool IsSent { get; set; }

    /// <summary>Called when its reward is there; null in later runs, where nobody waits for it any more.</summary>
    [JsonIgnore]
    public Action? Granted { get; init; }

    /// <summary>Called instead if the services refuse the reward.</summary>
    [JsonIgnore]
    public Action? Refused { get; init; }
}
