using Duneshift.Game.Backend;

namespace Duneshift.Game.Online.Bots;

/// <summary>The opponent that the services chose.</summary>
public sealed class OpponentData
{
    /// <summary>The driver whose name the bot borrows.</summary>
    public Leaderboard.LeaderboardItem LeaderboardItem { get; set; } = new();

    /// <summary>Bit i is set when the driver's last but i online race was won.</summary>
    public int LastMatches { get; set; }

    public string VehicleId { get; set; } = "";

    /// <summary>1 for a bot; otherwise the game looks for a person.</summary>
    public int PlayerType { get; set; }

    public bool IsBot => PlayerType == 1;

    /// <summary>Which list of bot settings applies, and which of its entries.</summary>
    public BotType BType { get; set; }

    public int BIndex { get; set; }

    public VehiclePower VP { get; set; }

    internal static OpponentData Of(GetOpponentDataReply reply) => new()
    {
        LeaderboardItem = reply.PlayerLeaderboardEntry is { } row ? Leaderboard.ParseLeaderboardItem(row) : new Leaderboard.LeaderboardItem(),
        LastMatches = reply.LastMatches,
        VehicleId = reply.VehicleId,
        PlayerType = reply.PlayerType,
        BType = Enum.TryParse<BotType>(reply.BType, out var type) ? type : default,
        BIndex = reply.BIndex,
        VP = Enum.TryParse<VehiclePower>(reply.VP, out var power) ? power : default,
    };
}
