using System.Text.Json.Nodes;
using Duneshift.Services.Storage;
using Microsoft.Data.Sqlite;

namespace Duneshift.Services.Tests;

/// <summary>Services with a new database file and a clock that the test controls.</summary>
internal sealed class TestServices : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly string m_Catalogues;
    private HostedServices m_Services;

    /// <param name="catalogues">The folder of the tables; by default the usual ones.</param>
    public TestServices(string? catalogues = null)
    {
        m_Catalogues = catalogues ?? Path.Combine(AppContext.BaseDirectory, "catalogues");
        m_Services = Open();
    }

    public TestClock Clock { get; } = new();

    public string File => Path.Combine(m_Folder, "services.db");

    /// <summary>What was replaced since the last start.</summary>
    public Damage? Damage { get; private set; }

    /// <summary>If false, an internal error of the services fails the test.</summary>
    public bool ExpectsFaults { get; init; }

    public Exception? LastFault { get; private set; }

    /// <summary>Stops the services and starts them again on the same file.</summary>
    public void Restart(Action<string>? damage = null)
    {
        m_Services.Dispose();
        damage?.Invoke(File);
        m_Services = Open();
    }

    public ServiceReply Call(string session, string function, string json) => m_Services.Call(session, function, json);

    public Task WaitForNews(string session, string received = "") =>
        m_Services.WaitForNews(session, "takeMessages", new JsonObject { ["Received"] = received }.ToJsonString());

    /// <summary>Sends a report of the rooms.</summary>
    public ServiceReply Note(string function, JsonObject values) => m_Services.CallAsServer(function, values.ToJsonString());

    /// <summary>Logs a player in, a new one unless the secret is known.</summary>
    public TestPlayer LogIn(string? secret = null, string? country = null)
    {
        var values = new JsonObject { ["CustomId"] = secret ?? Guid.NewGuid().ToString(), ["Country"] = country };
        var reply = Call("", "loginWithCustomId", values.ToJsonString());
        Assert.Equal(200, reply.Status);
        return new TestPlayer(this, JsonNode.Parse(reply.Json)!.AsObject());
    }

    /// <summary>Runs an SQL statement on the database, and returns its first value.</summary>
    public object? Run(string sql)
    {
        using var connection = new SqliteConnection($"Data Source={File};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    public long Count(string table) => (long)Run("SELECT count(*) FROM " + table)!;

    public void Dispose()
    {
        m_Services.Dispose();
        var isSound = ExpectsFaults || Database.IsSound(File);
        var unknown = UnknownTimes.In(File, Clock.GetUtcNow().ToUnixTimeSeconds());
        Directory.Delete(m_Folder, recursive: true);
        Assert.True(isSound, "The next start would take the database for a damaged one");
        Assert.True(unknown.Count == 0, $"{nameof(StoredTimes)} doesn't say what these mean: {string.Join(", ", unknown)}");
    }

    private HostedServices Open()
    {
        Damage = null;
        var services = new HostedServices(File, m_Catalogues, Clock, damage => Damage = damage) { RoomPort = 1 };
        services.Failed += (function, fault) =>
        {
            LastFault = fault;
            if (!ExpectsFaults) throw new InvalidOperationException(function + " failed", fault);
        };
        return services;
    }
}
