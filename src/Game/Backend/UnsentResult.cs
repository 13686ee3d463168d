using System.Text.Json.Serialization;

namespace Duneshift.Game.Backend;

/// <summary>A race's result on its way to the services.</summary>
internal sealed class UnsentResult
{
    /// <summary>By this id the services know a result that they have settled already.</summary>
    public string RequestId { get; set; } = Guid.NewGuid().ToString();

    /// <summary>Whose race it was; empty when it was run before the first login.</summary>
    public string PlayerId { get; set; } = "";

    public UpdateScoreParams Race { get; set; } = new();

    [JsonIgnore]
    public bool HasStumbled { get; set; }

    /// <summary>Called with the answer, however late it is; null after a restart.</summary>
    [JsonIgnore]
    public Action<UpdateScoreResult>? Answered { get; init; }
}
