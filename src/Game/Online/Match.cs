using Duneshift.Engine.Time;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online.Messages;

namespace Duneshift.Game.Online;

/// <summary>
/// Two players, from the way into one room until one of them goes: what both have told of themselves, and the races that they
/// run. Everything that a connection reports names its match.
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

    /// <summary>When the way into the room began, on the real clock.</summary>
    public double Requested { get; } = Clock.Real;

    public OpponentData? Bot { get; }

    /// <summary>The bot's own car; what the player sees is the opponent's car, which follows its states.</summary>
    public MultiplayerParticipant? FakeOpponent { get; }

    public MultiplayerParticipant? User { get; private set; }

    public MultiplayerParticipant? Opponent { get; private set; }

    public bool IsPlayerConnected { get; private set; }

    public bool IsOpponentConnected { get; private set; }

    /// <summary>Whether the opponent has lost a race by leaving; nothing where only this game can tell.</summary>
    public bool? IsLeaveDefeat { get; private set; }

    /// <summary>This player makes up traffic, first stage and weather.</summary>
    public bool IamLeader { get; private set; }

    /// <summary>Above 0 once the opponent's first message has come.</summary>
    public int OpponentGameVersionFromIntro => m_Intro?.GameVersion ?? 0;

    /// <summary>What the opponent's game can do.</summary>
    public IReadOnlyList<string> OpponentFeatures => m_Intro?.Features ?? [];

    /// <summary>The race that this game runs, or is about to load.</summary>
    public MatchRace Race { get; private set; } = new();

    /// <summary>Both are there for another race.</summary>
    public bool IsRematchAgreed => IsPlayerConnected && IsOpponentConnected && Race is { UserWantsRaceAgain: true, OpponentWantsRaceAgain: true };

    internal IMultiplayerConnection Connection { get; }

    /// <summary>To be called whenever this game loads a race. The opponent's may have been faster, and have spoken of it already.</summary>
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

    /// <summary>Takes over what the opponent's game says.</summary>
    internal void Hear(RaceMessage message)
    {
        // With this word each game begins its next race.
        if (message is RaceMessage.Info { Command: EnCommand.VehicleScore } && Race.HasOpponent) m_NextRace ??= new MatchRace();
        if (message is RaceMessage.Intro intro) m_Intro = intro;
        else (m_NextRace ?? Race).Hear(message);
    }

    /// <summary>Nobody is flooded.</summary>
    internal bool MayOpponentChat()
    {
        if (Clock.Real - m_LastChatRecvTime <= SecondsBetweenChats) return false;
        m_LastChatRecvTime = Clock.Real;
        return true;
    }

    /// <summary>Every wait for others ends, at the latest with this.</summary>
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
