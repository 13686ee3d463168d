using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Online.Bots;

/// <summary>Whom the services chose as an opponent.</summary>
public sealed class OpponentData
{
    /// <summary>The driver whose name the bot borrows.</summary>
    [JsonIgnore]
    public Leaderboard.LeaderboardItem LeaderboardItem { get; set; } = new();

    public JsonObject PlayerLeaderboardEntry
    {
        set => LeaderboardItem = Leaderboard.ParseLeaderboardItem(value);
    }

    public string VehicleId { get; set; } = "";

    /// <summary>1 for a bot; else a person is looked for.</summary>
    public int PlayerType { get; set; }

    public bool IsBot => PlayerType == 1;

    /// <summary>Which list of bot settings applies, and which of its entries.</summary>
    public BotType BType { get; set; }

    public int BIndex { get; set; }

    public VehiclePower VP { get; set; }
}
