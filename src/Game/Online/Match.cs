using Duneshift.Engine.Time;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online.Messages;

namespace Duneshift.Game.Online;

/// <summary>
/// Two players, from connecting to a room until one of them leaves, with their data and their races. A connection passes the
/// match with everything that it reports.
/// </summary>
public sealed class Match
{
    private const float SecondsBetweenChats = 1;

    private RaceMessage.Intro? m_Intro;
    private MatchRace? m_NextRace;
    private bool m_HasBegun;
    private double m_LastChatRecvTime = double.NegativeInfinity;
    private DelayedCall? m_Limit;
    private Action? m_LimitReached;

    /// <param name="roomName">Empty for any room of the race's map.</param>
    /// <param name="bot">Who drives, if the opponent is one of the services' own players.</param>
    internal Match(IMultiplayerConnection connection, string roomName, OpponentData? bot)
    {
        (Connection, RoomName, Bot) = (connection, roomName, bot);
        if (bot != null) FakeOpponent = new MultiplayerBasicParticipant("_", "Fake");
    }

    public string RoomName { get; }

    /// <summary>When the player began to connect, in real time.</summary>
    public double Requested { get; } = Clock.Real;

    public OpponentData? Bot { get; }

    /// <summary>The bot's own car; what the player sees is the opponent's car, which follows its states.</summary>
    public MultiplayerParticipant? FakeOpponent { get; }

    public MultiplayerParticipant? User { get; private set; }

    public MultiplayerParticipant? Opponent { get; private set; }

    public bool IsPlayerConnected { get; private set; }

    public bool IsOpponentConnected { get; private set; }

    /// <summary>Whether the opponent has lost a race by leaving; null if the server doesn't say.</summary>
    public bool? IsLeaveDefeat { get; private set; }

    /// <summary>This game decides on traffic, first stage and weather.</summary>
    public bool IamLeader { get; private set; }

    /// <summary>Above 0 after the opponent's first message.</summary>
    public int OpponentGameVersionFromIntro => m_Intro?.GameVersion ?? 0;

    /// <summary>The features of the opponent's game.</summary>
    public IReadOnlyList<string> OpponentFeatures => m_Intro?.Features ?? [];

    /// <summary>The race that this game runs, or is about to load.</summary>
    public MatchRace Race { get; private set; } = new();

    /// <summary>Both players want another race and are still connected.</summary>
    public bool IsRematchAgreed => IsPlayerConnected && IsOpponentConnected && Race is { UserWantsRaceAgain: true, OpponentWantsRaceAgain: true };

    internal IMultiplayerConnection Connection { get; }

    /// <summary>
    /// Call it whenever this game loads a race. The opponent's game may have been faster and have sent messages about it already.
    /// </summary>
    public MatchRace BeginRace()
    {
        if (m_HasBegun) (Race, m_NextRace) = (m_NextRace ?? new MatchRace(), null);
        m_HasBegun = true;
        return Race;
    }

    internal void Enter(MultiplayerParticipant user, MultiplayerParticipant opponent)
    {
        (User, Opponent) = (user, opponent);
        IsPlayerConnected = IsOpponentConnected = true;
        IamLeader = Connection.IsMasterClient;
    }

    internal void LoseLine() => IsPlayerConnected = false;

    internal void LoseOpponent(bool? isDefeat) => (IsOpponentConnected, IsLeaveDefeat) = (false, isDefeat);

    /// <summary>Handles a message from the opponent's game.</summary>
    internal void Hear(RaceMessage message)
    {
        // This is always the first message of a race.
        if (message is RaceMessage.Info { Command: EnCommand.VehicleScore } && Race.HasOpponent) m_NextRace ??= new MatchRace();
        if (message is RaceMessage.Intro intro) m_Intro = intro;
        else (m_NextRace ?? Race).Hear(message);
    }

    /// <summary>Limits how often the opponent can chat.</summary>
    internal bool MayOpponentChat()
    {
        if (Clock.Real - m_LastChatRecvTime <= SecondsBetweenChats) return false;
        m_LastChatRecvTime = Clock.Real;
        return true;
    }

    /// <summary>Limits the current wait for somebody else.</summary>
    internal void Wait(float seconds, Action limitReached)
    {
        StopWaiting();
        m_LimitReached = limitReached;
        m_Limit = Timers.AfterReal(seconds, EndWaiting);
    }

    internal void StopWaiting()
    {
        m_Limit?.Cancel();
        (m_Limit, m_LimitReached) = (null, null);
    }

    internal void EndWaiting()
    {
        var limitReached = m_LimitReached;
        StopWaiting();
        limitReached?.Invoke();
    }
}
