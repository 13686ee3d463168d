using System.Collections.Specialized;
using System.Globalization;
using System.Web;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;

namespace Duneshift.Game.Social;

/// <summary>
/// Links with which players invite each other to a race or as friends. The last one's values are kept until the garage has
/// handled them. A link names the server that it belongs to.
/// </summary>
public sealed class DeepLinkManager : Manager<DeepLinkManager>
{
    /// <summary>The beginning of every link.</summary>
    public const string Site = "https://play.corvane.example";

    private const string RacePath = "/qz-1v1";
    private const string FriendPath = "/qz-friend";

    static DeepLinkManager() => HostReset.Register(() => ServerChosen = null);

    /// <summary>
    /// Raised when the player follows a link to another server, which can only be joined by restarting the game.
    /// </summary>
    public static event Action<Uri, string>? ServerChosen;

    /// <summary>Raised when a link of the game was opened.</summary>
    public event Action? LinkActivated;

    /// <summary>The room of a friend's race.</summary>
    public string JoinId { get; set; } = "";

    public string Region { get; set; } = "";

    public string Cluster { get; set; } = "";

    /// <summary>The version of the friend's game.</summary>
    public int Version { get; set; }

    public string FriendInviterId { get; set; } = "";

    public string FriendInvitationId { get; set; } = "";

    /// <summary>The server of the last link, if it isn't the present one, until the garage takes the link.</summary>
    public Uri? OtherServer { get; private set; }

    private string Link { get; set; } = "";

    /// <summary>
    /// The server's address as friends can reach it. A player on the same machine may be connected to localhost, which is useless
    /// to others.
    /// </summary>
    private static Uri? SharedServer => Network.Server is { IsLoopback: true } server && OwnAddresses.Find() is [var own, ..]
        ? new UriBuilder(server) { Host = own }.Uri
        : Network.Server;

    public static string WriteRaceLink(string room, string region, string cluster)
    {
        var link = $"{Site}{RacePath}?j={Uri.EscapeDataString(room)}&r={Uri.EscapeDataString(region)}";
        if (cluster.Length > 0) link += "&c=" + Uri.EscapeDataString(cluster);
        return AddServer($"{link}&v={CorvaneVersions.Current.GameVersion}");
    }

    /// <param name="invitation">Path and query, as the services gave them.</param>
    public static string WriteFriendLink(string invitation) => AddServer(Site + invitation);

    /// <summary>Leads a game that runs already to a server.</summary>
    public static string WriteServerLink(Uri server) => $"{Site}/?s={Write(server)}";

    /// <summary>
    /// The server on which to start a game that was opened by a link. New players start on the link's server, since otherwise
    /// they would soon leave what they earned first. Players who have a garage are asked there before they join an unknown
    /// server.
    /// </summary>
    public static Uri? FindFirstServer(string link) =>
        ReadServer(link) is { } server && (!Registry.ConsentAccepted || Network.IsKnown(server)) ? server : null;

    /// <summary>Tells how to play on a server again that a link has led to.</summary>
    public static string TellWayBack(Uri server) => $"To play on {server.Host} again: {PlayCommand.Text} --server {AddressOf(server)}";

    /// <summary>Handles a link that the player has opened.</summary>
    public void OnLinkActivated(string link)
    {
        if (!TryRead(link, out var path, out var values)) return;
        OtherServer = ReadServer(link) is { } server && !IsHere(server) ? server : null;
        Link = link;
        if (OtherServer != null && !Registry.ConsentAccepted)
        {
            // The garage that would ask opens only after the first race, which the player would leave behind.
            TakeOtherServer().Invoke();
            return;
        }

        // The player is there already: they have opened their own link, or a friend's one again, or started the game a second time.
        if (OtherServer == null && (path == RacePath ? values["j"] == MultiplayerManager.RequestedRoomName : path != FriendPath)) return;
        if (OtherServer == null) Read(path, values);
        LinkActivated?.Invoke();
    }

    /// <summary>Raises the event again for a link that couldn't be followed at once.</summary>
    public void Repeat() => LinkActivated?.Invoke();

    /// <summary>Forgets the other server. From now on only the result leads there, where the link is opened again.</summary>
    public Action TakeOtherServer()
    {
        var (server, link) = (OtherServer!, Link);
        OtherServer = null;
        return () => ServerChosen?.Invoke(server, link);
    }

    public void ResetJoinMatchValues()
    {
        JoinId = Region = Cluster = "";
        Version = 0;
    }

    public void ResetFriendInviteValues() => FriendInviterId = FriendInvitationId = "";

    /// <summary>For developers: acts as if a link to that room had been opened.</summary>
    public void SimulateJoinRaceLinkClick(string joinId)
    {
        JoinId = joinId;
        LinkActivated?.Invoke();
    }

    /// <summary>For developers: acts as if that invitation had been opened.</summary>
    public void SimulateAddFriendLink(string inviter, string invitation)
    {
        (FriendInviterId, FriendInvitationId) = (inviter, invitation);
        LinkActivated?.Invoke();
    }

    private static string AddServer(string link) => SharedServer is { } server ? $"{link}&s={Write(server)}" : link;

    /// <summary>Leaves colons and slashes unescaped, which is allowed, since Windows' terminal could take "%3A5080" for a variable.</summary>
    private static string Write(Uri server) =>
        Uri.EscapeDataString(AddressOf(server)).Replace("%3A", ":", StringComparison.Ordinal).Replace("%2F", "/", StringComparison.Ordinal);

    /// <summary>With its port, even if that is the web's usual one: without, it would mean that of our servers.</summary>
    private static string AddressOf(Uri server) =>
        server.GetComponents(UriComponents.HostAndPort | UriComponents.Path, UriFormat.UriEscaped).TrimEnd('/');

    /// <summary>
    /// Whether the address leads to the present server. Links last for days, and servers at home often get a new address meanwhile. But
    /// if the server doesn't answer any more, the link may tell where it is now.
    /// </summary>
    private static bool IsHere(Uri server) => server.Authority == Network.Server?.Authority || server.Authority == SharedServer?.Authority
        || (OnlineServicePF.IsLoggedIn() && BackendClient.IsReachable && Network.IsHere(server.Authority));

    private static Uri? ReadServer(string link) =>
        TryRead(link, out _, out var values) && ServerAddress.TryParse(values["s"] ?? "", HttpServices.UsualPort, out var server) ? server : null;

    /// <summary>False for links that don't belong to the game.</summary>
    private static bool TryRead(string link, out string path, out NameValueCollection values)
    {
        var isOurs = Uri.TryCreate(link, UriKind.Absolute, out var address) && address.GetLeftPart(UriPartial.Authority) == Site;
        (path, values) = isOurs ? (address!.AbsolutePath, HttpUtility.ParseQueryString(address.Query)) : ("", []);
        return isOurs;
    }

    private void Read(string path, NameValueCollection values)
    {
        if (path == RacePath)
        {
            (JoinId, Region, Cluster) = (values["j"] ?? "", values["r"] ?? "", values["c"] ?? "");
            if (int.TryParse(values["v"], NumberStyles.None, CultureInfo.InvariantCulture, out var version)) Version = version;
        }
        else if (path == FriendPath && values["id"] is { } inviter && values["iid"] is { } invitation)
            (FriendInviterId, FriendInvitationId) = (inviter, invitation);
    }
}
