using Duneshift.Game.Progression;

namespace Duneshift.Game.Backend;

/// <summary>A player's public profile.</summary>
public sealed class Profile
{
    public string id = "";

    public DriverName displayName;

    /// <summary>A picture's address, or "Avatar=" and the number of one in the shop.</summary>
    public string avatarUrl = "";

    public DateTime? lastLogin;

    /// <summary>The player's coins; only if requested.</summary>
    public int gold;

    /// <summary>The catalogue's number of the car that the player drove last.</summary>
    public int lastVehicle;

    public List<ProfileAchievementViewModel> achievements = [];

    /// <summary>The keys that were won in each bet room, by its place in the list of rooms.</summary>
    public Dictionary<int, int> keyTrophies = [];

    /// <summary>The total price of all cars; only if requested.</summary>
    public int garageWorth;

    internal EquippedExpressions equippedExpressions = new();

    public List<string> ownedVehicles = [];

    public List<MatchResultInfo> matchResultInfos = [];

    public Dictionary<string, StatisticItem> statistics = [];

    public int Xp => Statistic(PublicStatistic.Xp);

    public int Level => Utility.GetLevel(Xp);

    public int CountryUn => statistics.GetValueOrDefault(PublicStatistic.Country)?.Value ?? -1;

    public int Trophy => Statistic(PublicStatistic.Trophy);

    public int Statistic(string name) => statistics.GetValueOrDefault(name)?.Value ?? 0;
}
