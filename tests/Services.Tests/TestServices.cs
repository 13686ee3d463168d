using System.Text.Json.Nodes;

namespace Duneshift.Services.Tests;

/// <summary>Services of their own in a new file, with a clock that only the test moves.</summary>
internal sealed class TestServices : IDisposable
{
    private readonly string m_File = Path.Combine(Path.GetTempPath(), $"duneshift-{Guid.NewGuid():N}.db");
    private HostedServices m_Services;

    public TestServices() => m_Services = Open();

    public TestClock Clock { get; } = new();

    /// <summary>Stops the services and starts them again on the same file.</summary>
    public void Restart()
    {
        m_Services.Dispose();
        m_Services = Open();
    }

    public ServiceReply Call(string session, string function, string json) => m_Services.Call(session, function, json);

    /// <summary>Logs a player in, a new one unless the secret is known.</summary>
    public TestPlayer LogIn(string? secret = null)
    {
        var reply = Call("", "loginWithCustomId", new JsonObject { ["CustomId"] = secret ?? Guid.NewGuid().ToString() }.ToJsonString());
        Assert.Equal(200, reply.Status);
        return new TestPlayer(this, JsonNode.Parse(reply.Json)!.AsObject());
    }

    public void Dispose()
    {
        m_Services.Dispose();
        foreach (var ending in new[] { "", "-wal", "-shm" }) File.Delete(m_File + ending);
    }

    private HostedServices Open()
    {
        var services = new HostedServices(m_File, Path.Combine(AppContext.BaseDirectory, "catalogues"), Clock);
        services.Failed += (function, fault) => throw new InvalidOperationException(function + " failed", fault);
        return services;
    }
}
