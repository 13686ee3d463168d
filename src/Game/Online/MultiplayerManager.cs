using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Garage;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>
/// Runs races of two: finds an opponent and reports what happens in their match. Whether that is a person, a bot or the player's
/// own echo makes no difference to the race.
/// </summary>
public static partial class MultiplayerManager
{
    /// <summary>Only games with the same value are matched.</summary>
    public const string CompatVersion = "v200";

    /// <summary>
    /// Begins the feature with the directions of the road's lanes. This version only sends it: it is part of the intro's format, which
    /// games of other versions may read.
    /// </summary>
    private const string LaneFeature = "dir:";

    /// <summary>Seconds from meeting, or agreeing on a rematch, to the start. Both games have to load the race.</summary>
    private const float LongestStart = 60;

    static MultiplayerManager()
    {
        SetDefaults();
        HostReset.Register(SetDefaults);
    }

    /// <summary>Raised with true when both players are in the room, or with false if no opponent was found.</summary>
    public static event Action<bool>? RoomConnectedEvent;

    /// <summary>Raised when the opponent has left.</summary>
    public static event Action<MultiplayerParticipant?>? ParticipantDisconnectedEvent;

    /// <summary>Raised when the player has left the room.</summary>
    public static event Action? LeftRoomEvent;

    /// <summary>Raised when the opponent has sent a chat message, with its number.</summary>
    public static event Action<int>? ChatReceivedEvent;

    /// <summary>Raised when the opponent's picture can be shown.</summary>
    public static event Action? OpponentProfilePictureReceivedEvent;

    /// <summary>The player's match, from the way into its room until the player leaves it.</summary>
    public static Match? Match { get; private set; }

    /// <summary>Place of the chosen bet room in the list of rooms; negative for none.</summary>
    public static int SelectedRoom { get; set; }

    /// <summary>The car that the player races: the one shown in the garage, or else the last one. Never a car at the dealer's.</summary>
    public static string UserCar =>
        GarageManager.Instance?.CurrentCar?.Object.Name is { } car && Inventory.Instance.IsCarOwned(car) ? car : Registry.CurrentCar;

    /// <summary>A frame of the race.</summary>
    public static void OnUpdate() => Match?.Connection.OnUpdate();

    /// <summary>Leaves the room, or the search for one.</summary>
    public static void Disconnect()
    {
        BeginSearch();
        Matchmaker.Instance.StopSearch();
    }

    /// <summary>Both players are there.</summary>
    internal static void NotifyRoomReady(Match match, MultiplayerParticipant user, MultiplayerParticipant opponent)
    {
        if (match != Match) return;
        match.Enter(user, opponent);
        // From now on the opponent waits for this game, or races it: it goes on in a minimised window, and catches up after stalls.
        Clock.IsShared = true;
        CallBack();
        FetchProfiles(user, opponent);
        WaitForStart(match);
        Send(new RaceMessage.Intro(GameManager.GameVersion, DescribeGame()));
        RoomConnectedEvent?.Invoke(true);
    }

    /// <summary>The player's own line is lost.</summary>
    internal static void NotifyLocalPlayerLeft(Match match)
    {
        if (match != Match) return;
        match.LoseLine();
        if (match.Opponent == null)
        {
            // The player was still alone in the room: find an opponent in another way.
            match.EndWaiting();
            return;
        }

        match.StopWaiting();
        LeftRoomEvent?.Invoke();
    }

    /// <param name="isDefeat">Whether the opponent has lost a race with it; by this game's own countdown where nobody says so.</param>
    internal static void NotifyRemotePlayerLeft(Match match, bool? isDefeat = null)
    {
        if (match != Match) return;
        match.StopWaiting();
        match.LoseOpponent(isDefeat);
        ParticipantDisconnectedEvent?.Invoke(match.Opponent);
    }

    /// <summary>A race message has arrived. Whatever is in it, it must not break this game.</summary>
    internal static void HandleMessageContainer(Match match, byte[] bytes)
    {
        if (match != Match) return;
        if (!RaceMessageReader.TryRead(bytes, out var message)) Log.Info("A damaged race message was dropped");
        if (message == null) return;
        match.Hear(message);
        if (message is not RaceMessage.Info info) return;
        if (info.Command == EnCommand.RaceAgain && match.IsRematchAgreed) CallBack();
        if (info.Command == EnCommand.HitAICar) GameManager.Instance?.HitAICarRemote(info.Data);
        else if (info is { Command: EnCommand.Chat, Data: >= 0 and < (int)Chat.MAX } && match.MayOpponentChat()) ChatReceivedEvent?.Invoke(info.Data);
    }

    /// <summary>A bot is ready with its car.</summary>
    internal static void HandleFakeSetup(Match match) => match.Hear(new RaceMessage.Setup(0, match.Bot!.VehicleId, "", "", GameManager.GameVersion));

    /// <summary>A state of the opponent's car has arrived.</summary>
    internal static void HandleRemoteSyncMessageBytes(Match match, ReadOnlySpan<byte> bytes)
    {
        if (match != Match || match.Opponent?.SyncObject.OrNone() is not { } car) return;
        car.Fraction = 0;
        car.ReadFromBytes(bytes);
    }

    /// <summary>A race is about to begin. Who has waited for it may have minimised the window, or have another one before it.</summary>
    private static void CallBack()
    {
        if (GameHost.IsMinimized) GameHost.RequestWindow();
        else if (!Input.HasFocus) GameHost.RequestAttention();
    }

    private static PlayerCard DescribePlayer() => new()
    {
        AvatarURL = OnlineServicePF.AvatarURL ?? "",
        Country = OnlineServicePF.CountryUnCode,
        LastMatches = OnlineServicePF.LastMatchesBits,
        Races = OnlineServicePF.MyMultiplayerRaceCount,
        Level = OnlineServicePF.MyLevel,
        Environment = GameManager.GetEnvironmentCode(),
        // A road that isn't on the device yet would be replaced by another one than the opponent's.
        Maps = [.. GameManager.GetRoomMaps(SelectedRoom).Intersect(MapRepository.Instance.GetAvailableMaps())],
        CustomData = GameManager.GetMyMatchmakingCustomDataModel(),
    };

    /// <summary>The features of this game, which the opponent's has to know before anything is agreed on.</summary>
    private static List<string> DescribeGame()
    {
        List<string> features = [GameManager.Feature_DynamicDistance, .. VehicleRepository.Instance.AiPackList];
        if (MapRepository.Instance.GetMapInfo(GameManager.MapName) is { } map)
            features.Add(LaneFeature + string.Concat(map.LaneDirections.Select(direction => direction > 0 ? '1' : '0')));
        return features;
    }

    /// <summary>Loads the pictures and statistics of both players, which may arrive after the start of the race.</summary>
    private static void FetchProfiles(MultiplayerParticipant user, MultiplayerParticipant opponent)
    {
        ResourceManager.Instance.GetProfilePicture(user.AvatarURL, picture => user.Picture = picture, expire: true);
        if (opponent.AvatarURL.Length > 0) FetchPicture(opponent, opponent.AvatarURL);
        FetchCareer(opponent);
    }

    private static void FetchCareer(MultiplayerParticipant opponent) =>
        OnlineServicePF.GetProfileCustom(opponent.Id, withGold: true, withGarageWorth: false, profile =>
        {
            opponent.Profile = profile;
            if (opponent.AvatarURL.Length == 0 && opponent.Picture == null) FetchPicture(opponent, profile.avatarUrl);
        });

    private static void FetchPicture(MultiplayerParticipant opponent, string url) =>
        ResourceManager.Instance.GetProfilePicture(url, picture =>
        {
            opponent.Picture = picture;
            if (opponent == Opponent) OpponentProfilePictureReceivedEvent?.Invoke();
        }, expire: true);

    /// <summary>An opponent who stays in the room but never gets ready counts as gone.</summary>
    private static void WaitForStart(Match match) => match.Wait(LongestStart, () =>
    {
        match.Connection.Disconnect();
        NotifyRemotePlayerLeft(match);
    });

    private static void SetDefaults()
    {
        Match = null;
        SelectedRoom = 0;
        (RoomConnectedEvent, ParticipantDisconnectedEvent, LeftRoomEvent) = (null, null, null);
        (ChatSentEvent, ChatReceivedEvent, OpponentProfilePictureReceivedEvent) = (null, null, null);
        SetDefaultSearch();
    }
}
