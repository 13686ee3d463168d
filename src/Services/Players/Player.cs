using Duneshift.Services.Storage;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>One account, within the transaction of a request.</summary>
internal sealed class Player
{
    public Player(Database data, GameTables tables, string id, long now)
    {
        Id = id;
        Documents = new Documents(data, id);
        Statistics = new Statistics(data, id, now);
        Wallet = new Wallet(data, id, Statistics, now);
        Belongings = new Belongings(data, id);
        Tank = new Tank(Documents, tables.Economy, now);
    }

    public string Id { get; }

    public Documents Documents { get; }

    public Statistics Statistics { get; }

    public Wallet Wallet { get; }

    public Belongings Belongings { get; }

    public Tank Tank { get; }

    public int Level => Levels.Of(Statistics["xp"]);
}
