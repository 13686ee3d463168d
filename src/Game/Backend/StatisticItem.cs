namespace Duneshift.Game.Backend;

/// <summary>One statistic of another player's profile.</summary>
public sealed class StatisticItem
{
    public string? Name { get; set; }

    public int Version { get; set; }

    public int Value { get; set; }
}
