using Duneshift.Desktop;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;

try
{
    using var game = new DuneshiftGame(new WindowOptions("Duneshift"));
    game.Run();
    return 0;
}
catch (HostException fault)
{
    Log.Error(fault.Message);
    return 1;
}
