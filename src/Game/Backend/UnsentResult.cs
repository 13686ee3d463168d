using System.Text.Json.Serialization;

namespace Duneshift.Game.Backend;

/// <summary>A race's result on its way to the services.</summary>
internal sealed class UnsentResult : IUnsent
{
    /// <summary>By this id the services know a result that they have settled already.</summary>
    public string RequestId { get; set; } = Guid.NewGuid().ToString();

    public string PlayerId { get; set; } = "";

    public string? Server { get; set; }

    public UpdateScoreParams Race { get; set; } = new();

    [JsonIgnore]
    public bool HasStumbled { get; set; }

    /// <summary>Called with the answer, however late it is; null after a restart.</summary>
    [JsonIgnore]
    public Action<UpdateScoreResult>? Answered { get; init; }
}
