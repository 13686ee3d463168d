using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Duneshift.Game.Core.State;

/// <summary>A video that the player has watched to its end, on its way to the services.</summary>
/// <param name="Clip">The services time it by this id.</param>
/// <param name="RequestId">By this id they know what they have rewarded already.</param>
/// <param name="Reason">What it was watched for, by the name that the services have for it.</param>
/// <param name="Parameter">What exactly it was for, as JSON.</param>
/// <param name="PlayerId">Who watched it.</param>
internal sealed record UnsentVideo(string Clip, string RequestId, string Reason, JsonNode? Parameter, string PlayerId)
{
    /// <summary>Sent in this run, which tries again by itself.</summary>
    [JsonIgnore]
    public bool IsSent { get; set; }
}
