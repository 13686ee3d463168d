using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Backend;

/// <summary>
/// Keeps every result on the device until the services have answered it, so that no race is lost to a broken connection or
/// a crash. They go out one after the other: a connection that is down is tried with one of them, not with all.
/// </summary>
internal static class UnsentResults
{
    private const string FileName = "results.json";

    /// <summary>More than anybody drives without a connection. Beyond that, the oldest are dropped.</summary>
    private const int Most = 200;

    private const float SecondsBetweenSettlements = 1;

    private static List<UnsentResult>? m_Results;
    private static bool m_IsSending;

    static UnsentResults() => HostReset.Register(() => (m_Results, m_IsSending) = (null, false));

    /// <summary>The services don't know all races of the player yet.</summary>
    public static bool AreWaiting => Results.Exists(OnlineServicePF.IsOwn);

    /// <summary>Some results will arrive soon. Doesn't count those that made the services fail before.</summary>
    public static bool AreOnTheirWay => Results.Exists(result => OnlineServicePF.IsOwn(result) && !result.HasStumbled);

    /// <summary>How many challenges the player has won after the last of these races; 0 if none of them was one.</summary>
    public static int ChallengesWon => Results
        .Where(result => OnlineServicePF.IsOwn(result) && result.Race is { Kind: RaceKind.Challenge, win: > 0 })
        .Max(result => result.Race.challengeLevel + 1) ?? 0;

    private static List<UnsentResult> Results => m_Results ??= Load();

    public static void Add(UpdateScoreParams race, Action<UpdateScoreResult>? answered)
    {
        Results.Add(new UnsentResult { PlayerId = OnlineServicePF.PlayFabId, Server = Network.Address, Race = race, Answered = answered });
        if (Results.Count > Most) Results.RemoveAt(0);
        Save();
        Send();
    }

    /// <summary>Deletes the player's stored results.</summary>
    public static void Forget()
    {
        Results.RemoveAll(OnlineServicePF.IsOwn);
        Save(keepsPrevious: false);
    }

    /// <summary>Sends what waits, until all is answered; after a failure it tries again by itself.</summary>
    public static void Send()
    {
        if (m_IsSending || !OnlineServicePF.IsLoggedIn()) return;
        if (Results.Find(OnlineServicePF.IsOwn) is not { } result) return;
        m_IsSending = true;
        OnlineServicePF.UpdateScoreWithTicket(result.Race, result.RequestId, result.Answered, () => Timers.AfterReal(SecondsBetweenSettlements, () =>
        {
            // By then the player may have opened another account, for which the services refuse it.
            m_IsSending = false;
            Send();
        }), error =>
        {
            m_IsSending = false;
            var isOver = error is not { MayBeSentAgain: true };
            result.HasStumbled |= error is { Status: 500 };
            if (isOver || result.HasStumbled) Results.Remove(result);
            // Results are sent in order, but one that makes the services fail goes to the end, so that it doesn't block the others.
            if (!isOver && result.HasStumbled) Results.Add(result);
            Save();
            if (isOver) Send();
            else Timers.AfterReal(OnlineServicePF.SecondsBetweenTries, Send);
        });
    }

    private static List<UnsentResult> Load() => DataFolder.File(FileName) is { } path
        ? SafeFile.Read(path, bytes => JsonSerializer.Deserialize<List<UnsentResult>>(bytes, PackJson.Options) ?? [], () => [])
        : [];

    private static void Save(bool keepsPrevious = true)
    {
        if (DataFolder.File(FileName) is not { } path) return;
        BackgroundFiles.Write(path, JsonSerializer.SerializeToUtf8Bytes(Results, PackJson.Options),
            fault => Log.Error($"The race's result could not be kept on the device: {fault}"), keepsPrevious);
    }
}
