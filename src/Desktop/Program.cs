using Duneshift.Desktop;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;

// Desktop [--server ADDRESS] [--verbose]: opens the game, with the services of a server or with its own.
Log.IsVerbose = args.Contains("--verbose");
Uri? server = null;
if (args.Contains("--server"))
{
    var address = args.SkipWhile(arg => arg != "--server").ElementAtOrDefault(1) ?? "";
    if (!ServerAddress.TryParse(address, HttpServices.UsualPort, out server))
    {
        Log.Error($"--server \"{address}\" is no address. It takes a name, an IP or an https:// URL, each with or without a port.");
        return 1;
    }
}

try
{
    using var game = new DuneshiftGame(new WindowOptions("Duneshift"), server: server);
    game.Run();
    return 0;
}
catch (HostException fault)
{
    Log.Error(fault.Message);
    return 1;
}
