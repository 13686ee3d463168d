using Duneshift.Desktop;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Social;

// Opens the game, with the services of a server or with its own, and follows a friend's link.
if (args.Contains("--help"))
{
    Console.WriteLine(
        """
        Opens the game.

          --server ADDRESS   plays on a server, with its other players: a name, an IP or an https:// URL, with or without a port
          --verbose          tells more of what happens
          "LINK"             follows a friend's link, if need be in the game that runs already
        """);
    return 0;
}

// Otherwise a mistyped option would open the game at home, without a word.
var unknown = args.Where((arg, i) => args.ElementAtOrDefault(i - 1) != "--server").FirstOrDefault(arg =>
    arg is not ("--server" or "--verbose" or ShaderWarmUp.Option) && !arg.StartsWith(DeepLinkManager.Site, StringComparison.Ordinal));
if (unknown != null) return Refuse($"\"{unknown}\" is neither an option nor a friend's link. --help lists what the game takes.");

Log.IsVerbose = args.Contains("--verbose");
Uri? server = null;
if (args.Contains("--server"))
{
    var address = args.SkipWhile(arg => arg != "--server").ElementAtOrDefault(1) ?? "";
    if (!ServerAddress.TryParse(address, HttpServices.UsualPort, out server))
        return Refuse($"--server \"{address}\" is no address. It takes a name, an IP or an https:// URL, each with or without a port.");
}

var link = args.FirstOrDefault(arg => arg.StartsWith(DeepLinkManager.Site, StringComparison.Ordinal))?.Trim();
try
{
    if (args.Contains(ShaderWarmUp.Option))
    {
        ShaderWarmUp.Run();
        return 0;
    }

    var folder = DataFolder.Open();
    // If the game runs already, bring it to the front instead, and to the server.
    var call = link ?? (server != null ? DeepLinkManager.WriteServerLink(server) : "");
    var reply = GameSeat.Take(folder, call, TimeSpan.FromSeconds(15), out var seat);
    using var ownSeat = seat;
    if (seat == null)
    {
        if (reply is LinkReply.None or LinkReply.Silence)
            return Refuse("The game runs already, but doesn't answer. End it first, perhaps on another computer.");
        return call.Length == 0 && reply == LinkReply.TakenOnServer ? Refuse("The game runs already, on a server. To play at home, end it first.") : 0;
    }

    var ownChoice = server;
    if (server == null && link != null) server = DeepLinkManager.FindFirstServer(link);
    // A link may lead to another server, for which the game is restarted.
    while (true)
    {
        using var game = new DuneshiftGame(new WindowOptions("Duneshift"), server: server);
        using var warmUp = game.DrawsInSoftware && !Registry.ConsentAccepted ? new ShaderWarmUp() : null;
        using var links = new LinkPipe(seat.Folder, opened =>
        {
            // The first to speak to a game that hung is a start that has lost patience.
            if (seat.HandOver(opened)) GameHost.RequestQuit();
            else DuneshiftGame.OpenLink(opened);
        }, isOnServer: server != null);
        if (link != null) DuneshiftGame.OpenLink(link);
        game.Run();
        if (game.NextServer == null)
        {
            // A link has led to this server. The next start without one leads home, where the player would miss this garage.
            if (server != null && server != ownChoice) Log.Print(Console.Out, DeepLinkManager.TellWayBack(server));
            return 0;
        }

        (server, link) = (game.NextServer, game.NextLink);
    }
}
catch (HostException fault)
{
    return Refuse(fault.Message);
}
catch (Exception fault)
{
    Log.Error("The game has failed", fault);
    FaultDialog.Show("Duneshift", $"The game has failed: {fault.Message}");
    return 1;
}

static int Refuse(string reason)
{
    Log.Error(reason);
    FaultDialog.Show("Duneshift", reason);
    return 1;
}
