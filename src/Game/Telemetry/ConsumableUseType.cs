namespace Duneshift.Game.Telemetry;

/// <summary>The combinations of power-ups that were used in a race.</summary>
public enum ConsumableUseType
{
    None,
    SuperNitro,
    SuperSpeed,
    Both,
}
