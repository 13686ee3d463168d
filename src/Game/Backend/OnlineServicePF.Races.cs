using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Game.Race;

namespace Duneshift.Game.Backend;

/// <summary>The start and the result of every race.</summary>
public static partial class OnlineServicePF
{
    public static Store.Fuel Fuel { get; private set; } = new();

    public static Store.FuelStoreSettings FuelStoreSettings { get; private set; } = new();

    /// <summary>The last race that was settled.</summary>
    public static UpdateScoreResult LastUpdateScoreResult { get; set; } = new();

    /// <summary>Announces a race; the answer sets <see cref="Store.Fuel.StartRaceTime"/>.</summary>
    public static void StartRace(StartRaceArguments startRaceArguments, Action? callback = null)
    {
        if (!IsLoggedIn()) Log.Info("Not logged in!!!");
    }

    /// <summary>Sends a race's result, which pays the player. The callback waits for the services.</summary>
    public static void UpdateScore(UpdateScoreParams args, Action<UpdateScoreResult>? callback = null)
    {
        if (!IsLoggedIn()) Log.Info("The race's result can't be sent: not logged in");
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

    internal static void HandleScoreReply(UpdateScoreParams args, JsonObject reply, Action<UpdateScoreResult>? callback)
    {
        var result = new UpdateScoreResult
        {
            Winner = ConvertWinnerFromValue(args.win),
            GameMode = args.opponentScore >= 0 ? EnGameMode.Multi : EnGameMode.Single,
            SinglePlayerMode = args.spMode switch
            {
                1 => EnSinglePlayerMode.Challenge,
                2 => EnSinglePlayerMode.Tutorial,
                _ => EnSinglePlayerMode.Endless,
            },
            playerBaseCoins = Truncated(reply["PlayerBaseCoins"]),
            playerExtraCoins = Truncated(reply["PlayerExtraCoins"]),
            opponentBaseCoins = Truncated(reply["OpponentBaseCoins"]),
            opponentExtraCoins = Truncated(reply["OpponentExtraCoins"]),
            xp = Truncated(reply["Xp"]),
            opponentXp = Truncated(reply["XpOpponent"]),
        };
        LastUpdateScoreResult = result;
        callback?.Invoke(result);
        UpdateScoreFinished?.Invoke(result);
    }

    private static int Truncated(JsonNode? value) => (int)(value.AsFloat() ?? 0);

    private static void SetDefaultRaces() => LastUpdateScoreResult = new UpdateScoreResult { Winner = EnWinner.User };
}
