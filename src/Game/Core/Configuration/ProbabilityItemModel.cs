using System.Text.Json.Serialization;
using Duneshift.Engine;

namespace Duneshift.Game.Core.Configuration;

/// <summary>A weighted choice: the chance of each index; what is missing to 1 is the chance of none.</summary>
public sealed class ProbabilityItemModel
{
    public List<float>? Probs { get; set; } = [];

    /// <summary>For each index, factors that it puts on another model's chances.</summary>
    public List<List<float>> Factors { get; set; } = [];

    /// <summary>What is left for no index at all.</summary>
    [JsonIgnore]
    public float Default => Probs == null ? 1 : Math.Max(0, 1 - Probs.Sum());

    /// <summary>Draws an index, or -1 for none.</summary>
    public int GetProbableIndex(List<float>? factors = null)
    {
        if (Probs == null || Probs.Count == 0) return -1;
        var draw = Chance.Value;
        var sum = 0f;
        for (var i = 0; i < Probs.Count; i++)
        {
            sum += Probs[i] * (i < factors?.Count ? factors[i] : 1);
            if (draw < sum) return i;
        }

        return -1;
    }
}
