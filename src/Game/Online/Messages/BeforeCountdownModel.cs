using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Game.Store;

namespace Duneshift.Game.Online.Messages;

/// <summary>The last message before the countdown of an online race.</summary>
public sealed class BeforeCountdownModel
{
    private const float LongestWait = 5;

    /// <summary>Until the countdown begins; both players go by the leader's.</summary>
    public float WaitSeconds { get; set; }

    public PowerUpType[] ActivePowerUps { get; set; } = [];

    /// <summary>Null for a text that is no such model. A wait or a power-up that makes no sense is left out.</summary>
    public static BeforeCountdownModel? Parse(string text)
    {
        if (LenientJson.Parse(text) is not JsonObject model) return null;
        var types = (model[nameof(ActivePowerUps)] as JsonArray ?? []).Select(type => (PowerUpType)(type.AsInt() ?? -1));
        return new BeforeCountdownModel
        {
            WaitSeconds = model[nameof(WaitSeconds)].AsFloat() is { } seconds and >= 0 and <= LongestWait ? seconds : 0,
            ActivePowerUps = [.. types.Where(Enum.IsDefined).Distinct()],
        };
    }

    public string ToJson() => JsonSerializer.Serialize(this);
}
