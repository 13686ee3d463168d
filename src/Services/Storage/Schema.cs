namespace Duneshift.Services.Storage;

/// <summary>The tables of the services' file, and the steps by which older files reach them.</summary>
internal static class Schema
{
    /// <summary>Each leads from one version to the next.</summary>
    public static IReadOnlyList<string> Steps { get; } =
    [
        """
        CREATE TABLE accounts (
            id TEXT PRIMARY KEY,
            secret TEXT UNIQUE,
            name TEXT NOT NULL DEFAULT '',
            avatar TEXT,
            created INTEGER NOT NULL,
            deleted INTEGER NOT NULL DEFAULT 0,
            admin INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
        CREATE TABLE sessions (
            ticket TEXT PRIMARY KEY,
            account TEXT NOT NULL,
            created INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE requests (
            account TEXT NOT NULL,
            id TEXT NOT NULL,
            function TEXT NOT NULL,
            reply TEXT NOT NULL,
            PRIMARY KEY (account, id)) WITHOUT ROWID;
        CREATE TABLE balances (
            account TEXT NOT NULL,
            currency TEXT NOT NULL,
            amount INTEGER NOT NULL CHECK (amount >= 0),
            PRIMARY KEY (account, currency)) WITHOUT ROWID;
        CREATE TABLE ledger (
            id INTEGER PRIMARY KEY,
            account TEXT NOT NULL,
            currency TEXT NOT NULL,
            change INTEGER NOT NULL,
            balance INTEGER NOT NULL,
            reason TEXT NOT NULL,
            time INTEGER NOT NULL);
        CREATE INDEX ledger_by_account ON ledger (account, currency);
        CREATE TABLE items (
            instance INTEGER PRIMARY KEY AUTOINCREMENT,
            account TEXT NOT NULL,
            item TEXT NOT NULL,
            class TEXT NOT NULL,
            uses INTEGER,
            data TEXT NOT NULL DEFAULT '{}');
        CREATE INDEX items_by_account ON items (account, item);
        CREATE TABLE statistics (
            account TEXT NOT NULL,
            name TEXT NOT NULL,
            period INTEGER NOT NULL DEFAULT 0,
            value INTEGER NOT NULL,
            PRIMARY KEY (account, name)) WITHOUT ROWID;
        CREATE INDEX boards ON statistics (name, period, value DESC, account);
        CREATE TABLE documents (
            account TEXT NOT NULL,
            name TEXT NOT NULL,
            value TEXT NOT NULL,
            PRIMARY KEY (account, name)) WITHOUT ROWID;
        """,
        """
        ALTER TABLE requests ADD COLUMN created INTEGER NOT NULL DEFAULT 0;
        UPDATE requests SET created = unixepoch();
        CREATE INDEX requests_by_age ON requests (created);
        CREATE INDEX sessions_by_age ON sessions (created);
        """,
        """
        CREATE TABLE payments (
            account TEXT NOT NULL,
            id TEXT NOT NULL,
            product TEXT NOT NULL,
            offer TEXT,
            time INTEGER NOT NULL,
            ready INTEGER NOT NULL,
            settled INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (account, id)) WITHOUT ROWID;
        CREATE TABLE keys (
            name TEXT PRIMARY KEY,
            value TEXT NOT NULL) WITHOUT ROWID;
        """,
        """
        CREATE TABLE duels (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            first TEXT NOT NULL,
            second TEXT NOT NULL,
            start INTEGER NOT NULL,
            value TEXT NOT NULL);
        CREATE INDEX duels_by_age ON duels (start);
        CREATE INDEX duels_by_first ON duels (first, start);
        CREATE INDEX duels_by_second ON duels (second, start);
        CREATE TABLE tickets (
            id TEXT PRIMARY KEY,
            account TEXT NOT NULL UNIQUE,
            room TEXT NOT NULL,
            skill INTEGER NOT NULL,
            created INTEGER NOT NULL,
            asked INTEGER NOT NULL,
            match TEXT) WITHOUT ROWID;
        """,
        """
        CREATE TABLE friends (
            account TEXT NOT NULL,
            friend TEXT NOT NULL,
            since INTEGER NOT NULL,
            PRIMARY KEY (account, friend)) WITHOUT ROWID;
        CREATE TABLE friend_requests (
            account TEXT NOT NULL,
            source TEXT NOT NULL,
            time INTEGER NOT NULL,
            PRIMARY KEY (account, source)) WITHOUT ROWID;
        CREATE INDEX friend_requests_by_source ON friend_requests (source);
        CREATE TABLE friend_gifts (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            account TEXT NOT NULL,
            sender TEXT NOT NULL,
            time INTEGER NOT NULL,
            claimed INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX friend_gifts_by_account ON friend_gifts (account, claimed);
        CREATE INDEX friend_gifts_by_sender ON friend_gifts (sender, time);
        CREATE TABLE invites (
            id TEXT PRIMARY KEY,
            account TEXT NOT NULL,
            created INTEGER NOT NULL) WITHOUT ROWID;
        """,
        """
        CREATE TABLE logins (
            kind TEXT NOT NULL,
            identity TEXT NOT NULL,
            account TEXT NOT NULL,
            PRIMARY KEY (kind, identity)) WITHOUT ROWID;
        CREATE INDEX logins_by_account ON logins (account);
        INSERT INTO logins SELECT 'Custom', secret, id FROM accounts WHERE secret IS NOT NULL;
        CREATE TABLE identities (
            kind TEXT NOT NULL,
            id TEXT NOT NULL,
            name TEXT NOT NULL COLLATE NOCASE,
            password TEXT NOT NULL,
            PRIMARY KEY (kind, id),
            UNIQUE (kind, name)) WITHOUT ROWID;
        CREATE TABLE identity_tokens (
            token TEXT PRIMARY KEY,
            kind TEXT NOT NULL,
            identity TEXT NOT NULL) WITHOUT ROWID;
        """,
        // How many players of a board share the length of their value and its first two digits: whoever looks for a rank counts
        // these in place of all players above.
        $"""
        CREATE TABLE board_steps (
            name TEXT NOT NULL,
            period INTEGER NOT NULL,
            least INTEGER NOT NULL,
            players INTEGER NOT NULL,
            PRIMARY KEY (name, period, least)) WITHOUT ROWID;
        INSERT INTO board_steps SELECT name, period, {StepOf("value")} AS least, count(*) FROM statistics
            WHERE name IN ({Boards}) GROUP BY name, period, least;
        CREATE TRIGGER board_joined AFTER INSERT ON statistics WHEN new.name IN ({Boards}) BEGIN {Join} END;
        CREATE TRIGGER board_left AFTER DELETE ON statistics WHEN old.name IN ({Boards}) BEGIN {Leave} END;
        CREATE TRIGGER board_moved AFTER UPDATE ON statistics WHEN new.name IN ({Boards}) BEGIN {Leave} {Join} END;
        """,
        """
        CREATE INDEX sessions_by_account ON sessions (account, created);
        CREATE INDEX invites_by_account ON invites (account, created);
        ALTER TABLE identity_tokens ADD COLUMN created INTEGER NOT NULL DEFAULT 0;
        CREATE INDEX identity_tokens_by_identity ON identity_tokens (identity, created);
        """,
        // The requests of each account are counted, so that the oldest are found at once.
        """
        ALTER TABLE requests RENAME TO dated_requests;
        CREATE TABLE requests (
            account TEXT NOT NULL,
            id TEXT NOT NULL,
            function TEXT NOT NULL,
            reply TEXT NOT NULL,
            number INTEGER NOT NULL,
            PRIMARY KEY (account, id)) WITHOUT ROWID;
        INSERT INTO requests SELECT account, id, function, reply, row_number() OVER (PARTITION BY account ORDER BY created) FROM dated_requests;
        DROP TABLE dated_requests;
        CREATE INDEX requests_by_number ON requests (account, number);
        """,
    ];

    private const string Boards = "'score', 'multiWinCountWeekly', 'winnings', 'winningsWeekly'";

    private static string Join => $"""
        INSERT INTO board_steps VALUES (new.name, new.period, {StepOf("new.value")}, 1)
            ON CONFLICT DO UPDATE SET players = players + 1;
        """;

    private static string Leave => $"""
        UPDATE board_steps SET players = players - 1
            WHERE name = old.name AND period = old.period AND least = {StepOf("old.value")};
        """;

    /// <exception cref="NewerDataException">It is later than this one.</exception>
    public static int VersionOf(Database database)
    {
        var version = (int)database.Value<long>("PRAGMA user_version");
        return version > Steps.Count ? throw new NewerDataException() : version;
    }

    public static void Apply(Database database)
    {
        var version = VersionOf(database);
        database.Begin();
        for (; version < Steps.Count; version++)
        {
            database.Run(Steps[version]);
            database.Run($"PRAGMA user_version = {version + 1}");
        }

        database.Commit();
    }

    /// <summary>The value with zeros behind its first two digits.</summary>
    private static string StepOf(string value)
    {
        var unit = $"CAST('1' || substr('0000000000000000', 1, max(0, length({value}) - 2)) AS INTEGER)";
        return $"({value} / {unit} * {unit})";
    }
}
