using System.Net.NetworkInformation;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Services;

namespace Duneshift.Desktop;

/// <summary>Gives the game its hosted services: those of a server, or its own with their data in the player's folder.</summary>
internal static class ServiceConnection
{
    /// <param name="atOnce">Answers with the next frame however long it takes, so that pictures are the same each time.</param>
    public static void Open(string? server, bool atOnce)
    {
        if (server != null)
        {
            BackendClient.Connect(new HttpServices(server).Call);
            Network.IsReachable = NetworkInterface.GetIsNetworkAvailable;
            Network.Probes = [new Uri(server)];
            return;
        }

        // The first request opens the database, off the game's thread: the window doesn't wait for it.
        var services = new Lazy<HostedServices>(OpenOwn);
        GameHost.Quit += () =>
        {
            if (services.IsValueCreated) services.Value.Dispose();
        };
        BackendClient.Connect((session, function, json) =>
        {
            var reply = services.Value.Call(session, function, json);
            return (reply.Status, reply.Json);
        }, onOwnThread: !atOnce);
    }

    private static HostedServices OpenOwn()
    {
        var services = new HostedServices(
            DataFolder.File("services.db") ?? ":memory:", Path.Combine(AppContext.BaseDirectory, "catalogues"));
        services.Failed += (function, fault) => Log.Error($"The services failed at {function}", fault);
        return services;
    }
}
