using Duneshift.Desktop;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;

// Desktop [--server ADDRESS] [--verbose]: opens the game, with the services of a server or with its own.
Log.IsVerbose = args.Contains("--verbose");
var server = args.SkipWhile(arg => arg != "--server").ElementAtOrDefault(1);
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
