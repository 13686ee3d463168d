namespace Duneshift.Game.Telemetry;

/// <summary>The power-ups, numbered as in reports.</summary>
public enum Consumable
{
    SuperNitro,
    SuperSpeed,
}
