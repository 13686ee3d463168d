using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Online;
using Duneshift.Game.Race;

namespace Duneshift.Game.Backend;

/// <summary>The start and the result of every race.</summary>
public static partial class OnlineServicePF
{
    private const float SecondsBetweenSettlements = 1;

    /// <summary>The race that is being run, as it was announced.</summary>
    private static StartRaceArguments? m_RunningRace;

    /// <summary>The last race that was settled.</summary>
    public static UpdateScoreResult LastUpdateScoreResult { get; set; } = new();

    /// <summary>Announces a race; the answer sets <see cref="Store.Fuel.StartRaceTime"/>.</summary>
    public static void StartRace(StartRaceArguments startRaceArguments, Action? callback = null)
    {
        // The last race's start must not pass for that of one which begins without a connection.
        Fuel.StartRaceTime = 0;
        if (!IsLoggedIn())
        {
            Log.Info("Not logged in!!!");
            return;
        }

        // With the next race's start, a stake without a result is lost.
        UnsentResults.Send();
        m_RunningRace = startRaceArguments;
        Announce(startRaceArguments, Guid.NewGuid().ToString(), callback);
    }

    /// <summary>
    /// Sends a race's result, which pays the player. One that can't be sent is kept until it can, also beyond this run.
    /// </summary>
    public static void UpdateScore(UpdateScoreParams args, Action<UpdateScoreResult>? callback = null)
    {
        m_RunningRace = null;
        UnsentResults.Add(args, callback);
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

    /// <summary>Sends a result as it is; <paramref name="ended"/> tells whether the services have settled or refused it.</summary>
    internal static void UpdateScoreWithTicket(UpdateScoreParams args, string requestId, Action<UpdateScoreResult>? callback,
        Action<bool> ended)
    {
        args.ticket = Ticket(args);
        BackendClient.Send("updateScore", args, result =>
        {
            if (result is not JsonObject reply)
            {
                ended(true);
            }
            else if (reply["BetResolved"].AsFlag() == false)
            {
                Timers.AfterReal(SecondsBetweenSettlements, () => UpdateScoreWithTicket(args, requestId, callback, ended));
            }
            else
            {
                ended(true);
                HandleScoreReply(args, reply, callback);
            }
        }, error =>
        {
            OnPlayFabError(error);
            ended(!error.MayBeSentAgain);
        }, requestId);
    }

    /// <summary>Tries as long as the race is run: without its start, its stake is lost and its points don't count on the board.</summary>
    private static void Announce(StartRaceArguments race, string requestId, Action? callback) => BackendClient.Send("startRace", race, result =>
    {
        if (result is not JsonObject reply) return;
        if (reply["FUEL"] is JsonObject fuel) Fuel.Parse(fuel);
        TakePowerUps(reply);
        callback?.Invoke();
    }, error =>
    {
        OnPlayFabError(error);
        if (error.MayBeSentAgain) WaitForSeconds(SecondsBetweenTries, () =>
        {
            if (m_RunningRace == race) Announce(race, requestId, callback);
        });
    }, requestId);

    private static void HandleScoreReply(UpdateScoreParams args, JsonObject reply, Action<UpdateScoreResult>? callback)
    {
        var result = ReadResult(args, reply);
        ParseFunctionResultAndCallback(reply, (balance, change) =>
        {
            (result.balance, result.balanceChange) = (balance, change);
            Registry.Save();
        });
        MyXp = reply["TotalXp"].AsInt() ?? MyXp + result.xp;
        ParseStats(reply["STATS"].AsText());
        var levelBefore = ChallengeModeLevel;
        ParseChallengeMode(reply["ChallengeMode"].AsText());
        RoomProgress = reply["RoomProgress"].AsRecord<RoomProgressionsModel>() ?? RoomProgress;
        // A new level fills the tank, and a challenge may bring fuel.
        if (reply["FUEL"] is JsonObject fuel) Fuel.Parse(fuel);
        result.newChallengeLevel = ChallengeModeLevel;

        // Winning the last level again climbs no higher and earns no second reward.
        var reward = result is { GameMode: EnGameMode.Single, SinglePlayerMode: EnSinglePlayerMode.Challenge, Winner: EnWinner.User }
            && ChallengeModeLevel > levelBefore ? m_TitleChallengeRewards.ElementAtOrDefault(ChallengeModeLevel - 1) : null;
        if (reward != null) UpdateLocalDataFromClaimedReward(reward, Finish, updateFuel: false, updateCoins: false);
        else Finish();

        void Finish()
        {
            LastUpdateScoreResult = result;
            callback?.Invoke(result);
            UpdateScoreFinished?.Invoke(result);
        }
    }

    private static UpdateScoreResult ReadResult(UpdateScoreParams args, JsonObject reply)
    {
        // Who has won against somebody else, the services decide.
        var isOnline = args.opponentScore >= 0;
        var win = isOnline ? reply["Win"].AsInt() ?? args.win : args.win;
        return new UpdateScoreResult
        {
            Winner = ConvertWinnerFromValue(win),
            GameMode = isOnline ? EnGameMode.Multi : EnGameMode.Single,
            SinglePlayerMode = args.spMode switch
            {
                1 => EnSinglePlayerMode.Challenge,
                2 => EnSinglePlayerMode.Tutorial,
                _ => EnSinglePlayerMode.Endless,
            },
            IsTestDrive = args.td == 1,
            IsCalledOff = isOnline && win == 0 && args.distance == 0,
            MapName = args.map,
            CrashCount = args.crashCount,
            playerBaseCoins = Truncated(reply["PlayerBaseCoins"]),
            playerExtraCoins = Truncated(reply["PlayerExtraCoins"]),
            opponentBaseCoins = Truncated(reply["OpponentBaseCoins"]),
            opponentExtraCoins = Truncated(reply["OpponentExtraCoins"]),
            xp = Truncated(reply["Xp"]),
            opponentXp = Truncated(reply["XpOpponent"]),
        };
    }

    /// <summary>Ties the result to the session, which is known to the services and the player alone.</summary>
    private static int Ticket(UpdateScoreParams args)
    {
        var text = string.Create(CultureInfo.InvariantCulture, $"{args.startTime}.{args.score}.{args.vehicleIndex}");
        var hash = HMACSHA256.HashData(Encoding.UTF8.GetBytes(SessionTicket), Encoding.UTF8.GetBytes(text));
        return BinaryPrimitives.ReadInt32BigEndian(hash);
    }

    private static int Truncated(JsonNode? value) => (int)(value.AsFloat() ?? 0);

    private static void SetDefaultRaces()
    {
        LastUpdateScoreResult = new UpdateScoreResult { Winner = EnWinner.User };
        Rooms = new RoomsModel();
        RoomProgress = null;
        m_RunningRace = null;
    }
}
