namespace Duneshift.Game.Backend;

/// <summary>What everybody may know about a player.</summary>
public sealed class Profile
{
    public string id = "";

    public string displayName = "";

    /// <summary>A picture's address, or "Avatar=" and the number of one in the shop.</summary>
    public string avatarUrl = "";

    public EquippedExpressions equippedExpressions = new();

    public Dictionary<string, StatisticItem> statistics = [];

    public int Xp => Statistic("xp");

    public int Statistic(string name) => statistics.GetValueOrDefault(name)?.Value ?? 0;
}
