namespace Duneshift.Game.Telemetry;

/// <summary>Which power-ups were used in a race.</summary>
public enum ConsumableUseType
{
    None,
    SuperNitro,
    SuperSpeed,
    Both,
}
