using Duneshift.Services.Storage;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>One account, within the transaction of a request.</summary>
internal sealed class Player
{
    private const int OnlineSeconds = 300;

    /// <summary>A player counts as online for some minutes after the last request, so not every request has to be written down.</summary>
    private const int SeenStepSeconds = 60;

    /// <summary>The documents that the player's own device may read.</summary>
    private static readonly string[] m_ReadOnlyDocuments =
        ["DAILYREWARD2", "LANDING_DAILYREWARD", "DAILYREWARD", "COUNTRY", "MATCHES"];

    private readonly Database m_Data;
    private readonly long m_Now;
    private readonly bool m_IsTrusted;

    public Player(Database data, GameTables tables, string id, long now)
    {
        Id = id;
        m_Data = data;
        m_Now = now;
        m_IsTrusted = tables.TrustsEverybody;
        Documents = new Documents(data, id);
        Statistics = new Statistics(data, id, now);
        Wallet = new Wallet(data, id, Statistics, now);
        Belongings = new Belongings(data, id);
        Tank = new FuelTank(Documents, tables.Economy, now);
    }

    public string Id { get; }

    public Documents Documents { get; }

    public Statistics Statistics { get; }

    public Wallet Wallet { get; }

    public Belongings Belongings { get; }

    public FuelTank Tank { get; }

    public int Level => Levels.Of(Statistics[PublicStatistic.Xp]);

    public PlayerName Profile() => m_Data.Rows("SELECT name, avatar FROM accounts WHERE id = $1",
        row => new PlayerName(row.GetString(0), row.IsDBNull(1) ? null : row.GetString(1)), Id)[0];

    /// <summary>Lets others see an avatar of the shop; clients know its picture by the number.</summary>
    public void ShowAvatar(int avatar) => m_Data.Run("UPDATE accounts SET avatar = $2 WHERE id = $1", Id, "Avatar=" + avatar);

    /// <summary>By key, as the device reads them.</summary>
    public Dictionary<string, PlayerRecord> ReadOnlyData()
    {
        var found = new Dictionary<string, PlayerRecord>();
        foreach (var name in m_ReadOnlyDocuments)
        {
            if (Documents.Text(name) is { } text) found[name] = new PlayerRecord(text);
        }

        return found;
    }

    /// <summary>When the account was made, in epoch seconds.</summary>
    public long Created => m_Data.Value<long>("SELECT created FROM accounts WHERE id = $1", Id);

    public bool IsAdmin => m_IsTrusted || m_Data.Value<long>("SELECT admin FROM accounts WHERE id = $1", Id) == 1;

    /// <summary>Writes into an answer what the player has now.</summary>
    public void Fill(Balances balances)
    {
        (balances.CO, balances.DI) = (Wallet.Coins, Wallet.Diamonds);
        (balances.SpentCO, balances.SpentDI) = (Wallet.SpentCoins, Wallet.SpentDiamonds);
        balances.FUEL = Tank.Read();
        balances.RewardedAdCounters = WatchedAdverts.Of(this);
        balances.PaintCount = Statistics.Count(Statistics.PaintCount);
        balances.SkinCount = Statistics.Count(Statistics.SkinCount);
        balances.UpgradeCount = Statistics.Count(Statistics.UpgradeCount);
        if (balances is CarReply reply) reply.Inventory = Belongings.List();
    }

    /// <summary>As others see it.</summary>
    public bool IsOnline => m_Now - Statistics[Statistics.Activity] < OnlineSeconds;

    /// <summary>When anybody was seen last, in epoch seconds; up to a minute too early.</summary>
    public static long LatestSeen(Database data) =>
        data.Value<long>("SELECT value FROM statistics WHERE name = $1 AND period = 0 ORDER BY value DESC LIMIT 1", Statistics.Activity);

    /// <summary>Written in whole steps: friends who are online at the same time don't change places in a list sorted by it.</summary>
    public void SeenNow()
    {
        if (m_Now - Statistics[Statistics.Activity] >= SeenStepSeconds) Statistics[Statistics.Activity] = m_Now - m_Now % SeenStepSeconds;
    }
}
