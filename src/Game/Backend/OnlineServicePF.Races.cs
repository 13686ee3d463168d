using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Online;

namespace Duneshift.Game.Backend;

/// <summary>The start and the result of every race.</summary>
public static partial class OnlineServicePF
{
    /// <summary>The race that is being run, as it was announced.</summary>
    private static StartRaceArguments? m_RunningRace;

    /// <summary>Whether the services have accepted the start of the last race.</summary>
    public static bool ValidRace { get; private set; }

    /// <summary>The last race that was settled.</summary>
    public static UpdateScoreResult LastUpdateScoreResult { get; set; } = new();

    /// <summary>Announces a race; the answer sets <see cref="Store.Fuel.StartRaceTime"/>.</summary>
    internal static void StartRace(StartRaceArguments startRaceArguments, Action? callback = null)
    {
        // If this race starts without a connection, it must not seem to have started when the last one did.
        Fuel.StartRaceTime = 0;
        if (!IsLoggedIn())
        {
            Log.Info("Not logged in!!!");
            return;
        }

        (m_RunningRace, m_Settlement) = (startRaceArguments, null);
        if (startRaceArguments.Bet) HasOpenStake = true;
        UnsentResults.Send();
        // The start of a race forfeits any stake that has no result yet.
        WaitForValue(() => !UnsentResults.AreOnTheirWay || !IsRunning(), () =>
        {
            // Unless the services know the start, the race's stake is lost and its points don't count on the board.
            if (IsRunning()) SendWhile(IsRunning, startRaceArguments, reply =>
            {
                ValidRace = reply.Success == 1;
                callback?.Invoke();
            });
        });

        bool IsRunning() => ReferenceEquals(m_RunningRace, startRaceArguments);
    }

    /// <summary>
    /// Sends a race's result, which pays the player. One that can't be sent is kept until it can, also beyond this run.
    /// </summary>
    internal static void UpdateScore(UpdateScoreParams args, Action<UpdateScoreResult>? callback = null)
    {
        m_RunningRace = null;
        Fuel.ComesBack = false;
        UnsentResults.Add(args, callback);
        if (args.Kind.IsDuel()) HasOpenStake = false;
    }

    public static int ConvertWinnerToValue(EnWinner winner) => winner switch
    {
        EnWinner.User => 1,
        EnWinner.Opponent => -1,
        _ => 0,
    };

    public static EnWinner ConvertWinnerFromValue(int value) => value switch
    {
        1 => EnWinner.User,
        -1 => EnWinner.Opponent,
        _ => EnWinner.Draw,
    };

    /// <summary>
    /// Sends a result as it is. Then follows <paramref name="undecided"/> if the services still wait for the opponent's, or else
    /// <paramref name="ended"/> with what went wrong, or nothing.
    /// </summary>
    internal static void UpdateScoreWithTicket(
        UpdateScoreParams args, string requestId, Action<UpdateScoreResult>? callback, Action undecided, Action<BackendError?> ended)
    {
        args.ticket = RaceTicket.Of(SessionTicket, args.startTime, args.score, args.vehicleIndex);
        BackendClient.Send(args, reply =>
        {
            if (!reply.BetResolved)
            {
                undecided();
                return;
            }

            ended(null);
            HandleScoreReply(args, reply, callback);
        }, error =>
        {
            OnPlayFabError(error);
            ended(error);
        }, requestId);
    }

    private static void HandleScoreReply(UpdateScoreParams args, UpdateScoreReply reply, Action<UpdateScoreResult>? callback)
    {
        var level = MyLevel;
        MyXp = reply.TotalXp;
        // They grow with the level.
        if (MyLevel > level) RefreshGifts();
        ParseStats(reply.STATS);
        ChallengeModeLevel = reply.ChallengeMode.Level;
        RoomProgress = reply.RoomProgress;
        KeepCareer();
        Registry.Save();
        var result = ReadResult(args, reply);
        // A challenge may have brought a car.
        if (reply.ChallengeReward is { EarnedItems.Count: > 0 }) GetUserInventory(() =>
        {
            TriggerInventoryUpdated();
            Finish();
        });
        else Finish();

        void Finish()
        {
            LastUpdateScoreResult = result;
            callback?.Invoke(result);
            UpdateScoreFinished?.Invoke(result);
        }
    }

    private static UpdateScoreResult ReadResult(UpdateScoreParams args, UpdateScoreReply reply)
    {
        // The services decide who has won.
        var race = args.Kind.IsDuel() || args.Kind == RaceKind.Challenge ? args with { win = reply.Win } : args;
        return new UpdateScoreResult
        {
            Winner = ConvertWinnerFromValue(race.win),
            Kind = race.Kind,
            IsCalledOff = race.IsCalledOff,
            MapName = race.map,
            CrashCount = race.crashCount,
            Booked = reply.Booked,
            Shortfall = reply.Shortfall,
            balance = reply.Balance,
            balanceChange = reply.BalanceChange,
            playerBaseCoins = (int)reply.PlayerBaseCoins,
            playerExtraCoins = (int)reply.PlayerExtraCoins,
            opponentBaseCoins = (int)reply.OpponentBaseCoins,
            opponentExtraCoins = (int)reply.OpponentExtraCoins,
            xp = (int)reply.Xp,
            TrophyChange = reply.TrophyChange,
            opponentXp = (int)reply.XpOpponent,
            newChallengeLevel = reply.ChallengeMode.Level,
            LevelReward = reply.ChallengeReward,
        };
    }

    private static void SetDefaultRaces()
    {
        LastUpdateScoreResult = new UpdateScoreResult { Winner = EnWinner.User };
        Rooms = new RoomsModel();
        RoomProgress = null;
        (m_RunningRace, m_Settlement, ValidRace) = (null, null, false);
    }
}
