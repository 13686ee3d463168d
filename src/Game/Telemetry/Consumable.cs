namespace Duneshift.Game.Telemetry;

/// <summary>The power-ups as reports number them.</summary>
public enum Consumable
{
    SuperNitro,
    SuperSpeed,
}
