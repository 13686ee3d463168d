using System.Text.Json.Serialization;
using Duneshift.Engine;

namespace Duneshift.Game.Core.Configuration;

/// <summary>
/// A random choice with a chance for each index. If they add up to less than 1, the rest is the chance of none.
/// </summary>
public sealed class ProbabilityItemModel
{
    public List<float>? Probs { get; set; } = [];

    /// <summary>For each index, the factors that it applies to the chances of another model.</summary>
    public List<List<float>> Factors { get; set; } = [];

    /// <summary>The chance of none.</summary>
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
