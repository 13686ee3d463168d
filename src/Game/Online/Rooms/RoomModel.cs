namespace Duneshift.Game.Online;

/// <summary>A bet room: what is at stake, who may enter and how its races are.</summary>
public sealed class RoomModel
{
    /// <summary>The tiers of the cars that are let in.</summary>
    public List<int> Tiers { get; set; } = [];

    public List<string> Maps { get; set; } = [];

    /// <summary>The prize for a win in addition to the stake.</summary>
    public int WinCO { get; set; }

    /// <summary>The stake.</summary>
    public int LoseCO { get; set; }

    public int WinTrophy { get; set; }

    public int LoseTrophy { get; set; }

    /// <summary>The number of trophies for the room's first prize.</summary>
    public int TrophyCount { get; set; }

    public TrophyRewardModel? TrophyReward { get; set; }

    /// <summary>The number of trophies that unlocks the room, even if the player has lost some since.</summary>
    public int RequiredTrophy { get; set; }

    /// <summary>The number of wins for each further prize.</summary>
    public int WinRequiredForKeyReward { get; set; } = 10;

    public TrophyRewardModel? KeyReward { get; set; } = new() { CO = 10_000 };

    public Season[] Season { get; set; } = [Core.Seasons.Season.Autumn, Core.Seasons.Season.Winter, Core.Seasons.Season.Summer];

    public DayStatus[] DayStatus { get; set; } =
        [Core.Seasons.DayStatus.Day, Core.Seasons.DayStatus.Evening, Core.Seasons.DayStatus.Night];

    public Weather[] Weather { get; set; } = [Core.Seasons.Weather.Clear, Core.Seasons.Weather.Rainy, Core.Seasons.Weather.Snowy];

    public TrafficDensity TrafficDensity { get; set; } = TrafficDensity.Moderate;

    public RoomFeatureInfo[] Features { get; set; } = [];

    /// <summary>Seconds to search for an opponent before a bot is used.</summary>
    public int SecondsUntilFallback { get; set; } = 20;

    /// <summary>In metres.</summary>
    public int RaceDistance { get; set; } = 2500;
}
