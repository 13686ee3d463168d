using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Harness;

/// <summary>A game whose player races somebody on the server.</summary>
public sealed class DuelPlayer(Uri server, string secret, int speed, int? rooms = null) : PacedGame(server, secret, speed, rooms)
{
    /// <summary>Seconds until a search is given up.</summary>
    private const int LongestSearch = 120;

    private double m_Match;

    /// <summary>Seconds from the match to the countdown.</summary>
    public double SecondsToCountdown { get; private set; }

    /// <summary>Finds an opponent in the first bet room, and loads the race.</summary>
    public void Meet()
    {
        Search();
        LoadRace();
    }

    /// <summary>Loads a race with the player who enters the room with that name.</summary>
    public void Meet(string room)
    {
        MultiplayerManager.SetupOrJoinFriendGame(room, "", "");
        LoadRace();
    }

    public void WaitForCountdown()
    {
        WaitUntil(() => GameManager.Instance is { CountdownStarted: true, OpponentCar: not null });
        SecondsToCountdown = Clock.Real - m_Match;
    }

    public void RaceAgain()
    {
        var last = GameManager.Instance;
        MultiplayerManager.RaceAgain();
        WaitUntil(() => GameManager.Instance != null && GameManager.Instance != last);
    }

    /// <summary>The player's balance according to the services.</summary>
    public int CountCoins()
    {
        var answered = false;
        OnlineServicePF.GetUserInventory(() => answered = true);
        WaitUntil(() => answered);
        return OnlineServicePF.Coins;
    }

    /// <summary>The search ends at once while the other player's game hasn't started yet.</summary>
    private static void Search() => MultiplayerManager.FindGame1v1PlayfabMatchmaking(
        50, OnlineServicePF.MyElo, MultiplayerManager.GenerateRoomName(0), LongestSearch, Search);

    private void LoadRace()
    {
        WaitUntil(() => MultiplayerManager.IsOpponentConnected);
        m_Match = Clock.Real;
        // The garage shows both cars for this time.
        WaitUntil(() => Clock.Real > m_Match + Config.Instance.GetMatchLoadDelaySeconds());
        RaceContext.Choose(RaceKind.Duel);
        GameManager.MapName = OnlineServicePF.Rooms.ROOMS[0].Maps[0];
        SceneLoader.Load(GameManager.RaceSceneName);
    }
}
