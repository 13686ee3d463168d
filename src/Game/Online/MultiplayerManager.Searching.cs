using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>
/// The ways to find an opponent. Each ends with <see cref="RoomConnectedEvent"/>, unless the player stops the search. Late answers
/// to an older search are ignored.
/// </summary>
public static partial class MultiplayerManager
{
    /// <summary>In seconds. The services have already matched the two, so the other one should come soon.</summary>
    private const float LongestWaitForMatch = 10;

    /// <summary>In seconds: a friend has to read the invitation first.</summary>
    private const float LongestWaitForFriend = 300;

    /// <summary>In seconds, to ask for a bot again and again: a connection that fails for a moment doesn't end the search.</summary>
    private const float LongestWaitForBot = 10;

    private const float SecondsBetweenQuestions = 1;

    /// <summary>A bot's car is a little stronger than the player's.</summary>
    private const float BotCarStrength = 1.1f;

    private const float UsualCarStrength = 0.5f;
    private const int DefaultFallbackSeconds = 20;

    /// <summary>Counts the searches, so that answers to an older one are ignored.</summary>
    private static int m_Search;

    /// <summary>Developer setting: seconds to look for an opponent before a bot steps in; 0 or less leaves it to the room.</summary>
    public static int OverrideBotFallbackSeconds { get; set; }

    /// <summary>Developer setting: whether races are run for a stake.</summary>
    public static UseConfigType OverrideBetSystemActive { get; set; }

    /// <summary>Developer setting: only players who name the same room meet.</summary>
    public static string DebugRoomName
    {
        get;
        set
        {
            field = value;
            if (value.Length > 0) OverrideBotFallbackSeconds = 9999;
        }
    } = "";

    /// <summary>The room in which the last opponent was looked for.</summary>
    public static string LastMatchmakingRoomName { get; set; } = "";

    /// <summary>Seconds in which somebody has to come into an open room, before a bot does.</summary>
    public static int MatchFallbackSeconds { get; set; }

    /// <summary>
    /// The key of the text that tells which of the two is too old for races with others, this game or its server. Null if neither is.
    /// </summary>
    public static string? VersionHindrance { get; private set; }

    /// <summary>Online races are run for a stake.</summary>
    public static bool IsBetSystemActive =>
        OverrideBetSystemActive == UseConfigType.FromConfig ? IsBetSystemActiveFromConfig : OverrideBetSystemActive == UseConfigType.True;

    /// <summary>The player's stake for the chosen race: half of the winner's prize, or 0 without a stake.</summary>
    public static int Stake => GetStake(SelectedRoom);

    /// <summary>The stake for a race of friends, who always meet in the first room.</summary>
    public static int FriendsStake => GetStake(0);

    /// <summary>The key of the text that tells why this game can't meet anybody. Null if it is only that nobody has come.</summary>
    public static string? Hindrance => BackendClient.IsReachable ? VersionHindrance : "ID_ServerSilent";

    public static bool IsBetSystemActiveFromConfig => Config.Instance.GetBetSystemActive();

    public static int BotFallbackSeconds => OverrideBotFallbackSeconds > 0 ? OverrideBotFallbackSeconds : BotFallbackSecondsFromConfig;

    public static int BotFallbackSecondsFromConfig => Config.Instance.GetBotFallbackSeconds() ?? -1;

    public static string GenerateRoomName(int roomIndex) => "BetRoom" + roomIndex;

    public static int GetHighestUnlockedRoomIndex() => OnlineServicePF.GetRoomsViewModel().GetLastUnlockedRoomIndex();

    /// <summary>Whether this game and the server's rooms understand each other.</summary>
    /// <param name="roomVersion">The server's <see cref="RoomVersion"/>.</param>
    internal static bool CheckVersion(int roomVersion)
    {
        VersionHindrance = roomVersion.CompareTo(RoomVersion.Current) switch { < 0 => "ID_ServerIsOlder", > 0 => "ID_GameIsOlder", _ => null };
        return VersionHindrance == null;
    }

    /// <summary>
    /// Finds a bot for new players, if the services have one. Otherwise the search for a real opponent continues.
    /// </summary>
    public static void FindBotOrInvoke(bool force, Action? nonbotInvoke)
    {
        if (OnlineServicePF.MyMultiplayerRaceCount <= OnlineServicePF.LandingMatchCount) FindBot(force, nonbotInvoke);
        else nonbotInvoke?.Invoke();
    }

    /// <summary>Asks the services for a bot.</summary>
    /// <param name="force">Whether it must be a bot; otherwise the services may prefer a real opponent.</param>
    /// <param name="friend">The services' own player that it must be; null for any.</param>
    public static void FindBot(bool force, Action? nonbotInvoke, string? friend = null)
    {
        var (search, limit) = (BeginSearch(), Clock.Real + LongestWaitForBot);
        Ask();

        void Ask()
        {
            if (search != m_Search) return;
            OnlineServicePF.GetOpponentData(UserCar, IsBetSystemActive, SelectedRoom, force, friend, opponent =>
            {
                if (search != m_Search) return;
                if (opponent.IsBot) MeetBot(opponent);
                else GoOn();
            }, () =>
            {
                if (search != m_Search) return;
                if (nonbotInvoke == null && !BackendClient.IsReachable && Clock.Real < limit) Timers.AfterReal(SecondsBetweenQuestions, Ask);
                else GoOn();
            });
        }

        void GoOn()
        {
            if (nonbotInvoke != null) nonbotInvoke();
            else GiveUp();
        }
    }

    /// <summary>Finds any player who wants to race on the same map.</summary>
    public static void FindGame1v1()
    {
        LastMatchmakingRoomName = "";
        Meet(PhotonConnection.Instance).Wait(MatchFallbackSeconds, TakeBot);
    }

    /// <summary>Finds a player of about the same strength in the same bet room.</summary>
    /// <param name="timeoutAction">Called if no opponent was found in time.</param>
    public static bool FindGame1v1PlayfabMatchmaking(int vehicleScore, float elo, string roomName, int timeoutSeconds, Action timeoutAction)
    {
        LastMatchmakingRoomName = roomName;
        BeginSearch();
        KeepLooking();
        Matchmaker.Instance.WaitSeconds = Config.Instance.GetMatchMakingSeconds();
        return Matchmaker.Instance.Search(vehicleScore, elo, roomName, matchId =>
        {
            Meet(PhotonConnection.Instance, matchId).Wait(LongestWaitForMatch, TakeBot);
            KeepLooking();
        }, timeoutSeconds, timeoutAction);

        // Whoever is matched with this player waits for them: until a bot has to do, the search goes on in a minimised window.
        static void KeepLooking() => Clock.IsShared = true;
    }

    /// <summary>Starts a race of the player against their own echo.</summary>
    public static void FindEchoGame1v1() => Meet(
        new EchoConnection(new MultiplayerBasicParticipant(
            OnlineServicePF.PlayFabId + "_", OnlineServicePF.DisplayName + " Echo", DescribePlayer())));

    /// <param name="fakeParticipant">As whom the bot shows.</param>
    public static void FindFakeGame1v1(MultiplayerBasicParticipant fakeParticipant, OpponentData bot) =>
        Meet(new FakeConnection(fakeParticipant), bot: bot);

    /// <summary>Enters the room with that name, on which both players have agreed.</summary>
    /// <param name="longestWait">In seconds, for the other one to come.</param>
    public static void SetupOrJoinFriendGame(string roomName, string region, string cluster, float longestWait = LongestWaitForFriend) =>
        Meet(PhotonConnection.Instance, roomName, region, cluster).Wait(longestWait, GiveUp);

    private static int GetStake(int room) =>
        IsBetSystemActive ? OnlineServicePF.GetRoomsViewModel().ROOMS.ElementAtOrDefault(room)?.GetEntryFee() ?? 0 : 0;

    /// <summary>The start of every match.</summary>
    private static Match Meet(
        IMultiplayerConnection connection, string roomName = "", string region = "", string cluster = "", OpponentData? bot = null)
    {
        BeginSearch();
        GameManager.OnGameManagerUpdate -= OnUpdate;
        GameManager.OnGameManagerUpdate += OnUpdate;
        var match = Match = new Match(connection, roomName, bot);
        GameManager.UpdateEnvironmentByMap();
        GameManager.UpdateEnvironmentByRoom();
        connection.SetPlayerProperties(DescribePlayer());
        connection.Connect(match, region, cluster);
        return match;
    }

    /// <summary>Leaves the previous match and starts a new search.</summary>
    private static int BeginSearch()
    {
        var last = Match;
        Match = null;
        Clock.IsShared = false;
        last?.StopWaiting();
        last?.Connection.Disconnect();
        return ++m_Search;
    }

    /// <summary>Continues with a bot if nobody came or the room can't be reached.</summary>
    private static void TakeBot() => FindBot(force: true, nonbotInvoke: null);

    private static void GiveUp()
    {
        Disconnect();
        RoomConnectedEvent?.Invoke(false);
    }

    private static void MeetBot(OpponentData opponent)
    {
        if (VehicleRepository.Instance.GetCarInfo(opponent.VehicleId) is not { Ready: true }) opponent.VehicleId = FindBotCar();
        var (driver, car) = (opponent.LeaderboardItem, opponent.VehicleId);
        // As far upgraded as the player's own: the cards promise an even race, and the road keeps it.
        var equal = OnlineServicePF.GetOwnedVehicle(UserCar);
        FindFakeGame1v1(new MultiplayerBasicParticipant(driver.ID, driver.Name, new PlayerCard
        {
            AvatarURL = driver.AvatarUrl ?? "",
            Country = driver.Country,
            LastMatches = opponent.LastMatches,
            Races = driver.MultiplayerRaceCount,
            Level = Utility.GetLevel(driver.Xp),
            Environment = GameManager.GetEnvironmentCode(),
            Maps = GameManager.GetRoomMaps(SelectedRoom),
            CustomData = new MatchmakingCustomDataModel
            {
                VehicleData = new OwnedVehicle(car)
                {
                    Color = ChooseBotPaint(car),
                    LevelSpeed = equal?.LevelSpeed ?? 0,
                    LevelBrake = equal?.LevelBrake ?? 0,
                    LevelHandling = equal?.LevelHandling ?? 0,
                    LevelNitro = equal?.LevelNitro ?? 0,
                    LevelAcceleration = equal?.LevelAcceleration ?? 0,
                },
            },
        }), opponent);
    }

    /// <summary>The car on this device that comes nearest to the strength a bot's should have.</summary>
    private static string FindBotCar()
    {
        var strength = BotCarStrength * (OnlineServicePF.GetCatalogItem(UserCar)?.GetOverallScore(0) ?? UsualCarStrength);
        return VehicleRepository.Instance.CarList
            .Where(car => car.Ready && OnlineServicePF.GetCatalogItem(car.CarName) != null)
            .MinBy(car => MathF.Abs(OnlineServicePF.GetCatalogItem(car.CarName)!.GetOverallScore(0) - strength))?.CarName
            ?? VehicleRepository.PlaceholderCar;
    }

    /// <summary>The car's usual paint, or another one if the player's own car looks just the same.</summary>
    private static string ChooseBotPaint(string car)
    {
        var usual = OnlineServicePF.GetCatalogItem(car)?.Color ?? "";
        if (car != UserCar || usual != UpgradeManager.OwnedColor(car) || ColorManager.Instance.Colors is not { } paints) return usual;
        // The list goes from hue to hue, so the paint half way round it is quite a different one.
        return paints[(ColorManager.Instance.GetColorIndex(usual) + paints.Count / 2) % paints.Count].Name;
    }

    private static void SetDefaultSearch()
    {
        (OverrideBotFallbackSeconds, MatchFallbackSeconds) = (-1, DefaultFallbackSeconds);
        OverrideBetSystemActive = UseConfigType.FromConfig;
        (DebugRoomName, LastMatchmakingRoomName, VersionHindrance) = ("", "", null);
    }
}
