using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>How requests are sent, and how the game waits for what they bring.</summary>
public static partial class OnlineServicePF
{
    /// <summary>Seconds before a request without an answer is sent again.</summary>
    public const float SecondsBetweenTries = 4;

    /// <summary>A request that took longer than this to fail isn't repeated: the player has waited long enough.</summary>
    private const float MostSecondsToAskAgain = 3;

    /// <summary>Developer setting: a server that keeps two revisions of its functions answers with the latest one, not the released one.</summary>
    public static bool UseLatestCloudscriptRevision { get; set; }

    /// <summary>The ids of claims whose answers got lost, by request.</summary>
    private static readonly Dictionary<object, string> m_UnansweredClaims = [];

    /// <summary>Sends a request. After a failure, which is reported, the callback isn't called.</summary>
    internal static void CallCloudScript<TReply>(IRequest<TReply> wish, Action<TReply>? answered = null) where TReply : class =>
        BackendClient.Send(wish, reply => answered?.Invoke(reply), OnPlayFabError);

    /// <summary>Reports a failed request. The default for all requests that don't handle failures themselves.</summary>
    public static void OnPlayFabError(BackendError playFabError)
    {
        var text = $"{playFabError.Name} {playFabError.Message}";
        Analytics.Instance.SendPlayfabError(text);
        Log.Info("OnPlayFabError: " + text);
    }

    /// <summary>Logs a failure, as an error only if a developer could do something about it: a lost connection isn't one.</summary>
    internal static void LogFailure(string what, BackendError error)
    {
        if (error.MayBeSentAgain) Log.Info(what);
        else Log.Error(what);
    }

    /// <summary>In real time, and across scene changes.</summary>
    public static void WaitForSeconds(float seconds, Action? callback) => Timers.AfterReal(seconds, () => callback?.Invoke());

    /// <summary>Checks now and then every second.</summary>
    public static void WaitForValue(Func<bool> getValue, Action callback)
    {
        if (!getValue())
        {
            WaitForSeconds(1, () => WaitForValue(getValue, callback));
            return;
        }

        Guard.Call("What waited for a value", callback);
    }

    /// <summary>Calls back in any case, at the latest a second after the timeout.</summary>
    public static void WaitForValueOrTimeout(Func<bool> getValue, Action callback, float timeout)
    {
        var timedOut = false;
        WaitForSeconds(timeout, () => timedOut = true);
        WaitForValue(() => getValue() || timedOut, callback);
    }

    public static void WaitForLogin(Action callback) => WaitForValue(IsLoggedIn, callback);

    /// <summary>Sends a request that only makes sense for a player who is logged in.</summary>
    private static void Ask<TReply>(IRequest<TReply> wish, Action<TReply> answered) where TReply : class
    {
        if (IsLoggedIn()) CallCloudScript(wish, answered);
    }

    /// <summary>Sends a request once. Exactly one of the callbacks is called.</summary>
    /// <param name="refused">Called instead of <paramref name="failed"/> if repeating the request would be useless.</param>
    private static void Ask<TReply>(IRequest<TReply> wish, Action<TReply> answered, Action failed, Action? refused = null) where TReply : class
    {
        if (!IsLoggedIn()) WaitForSeconds(0, failed);
        else BackendClient.Send(wish, answered, error =>
        {
            OnPlayFabError(error);
            if (refused != null && !error.MayBeSentAgain) refused();
            else failed();
        });
    }

    /// <summary>
    /// Sends a request that must not get lost, such as a claim for something the player has earned: it is repeated until the
    /// services grant or refuse it. It takes effect only once.
    /// </summary>
    private static void SendUntilAnswered<TReply>(
        IRequest<TReply> wish, Action<TReply> answered, Action? refused = null, string? requestId = null) where TReply : class
    {
        if (!IsLoggedIn())
        {
            refused?.Invoke();
            return;
        }

        SendWhile(() => true, wish, answered, () =>
        {
            refused?.Invoke();
            // The game showed something that is outdated: perhaps another of the player's devices was first.
            GetWelcomeData(() => { });
        }, requestId);
    }

    /// <summary>
    /// Repeats a request until the services grant or refuse it, as long as it is still wanted. If the session ends, the next one of
    /// the same account continues.
    /// </summary>
    private static void SendWhile<TReply>(
        Func<bool> isWanted, IRequest<TReply> wish, Action<TReply> answered, Action? refused = null, string? requestId = null) where TReply : class
    {
        var (id, player) = (requestId ?? Guid.NewGuid().ToString(), PlayFabId);
        Send();

        void Send() => BackendClient.Send(wish, answered, error =>
        {
            OnPlayFabError(error);
            if (!error.MayBeSentAgain) refused?.Invoke();
            else WaitForSeconds(SecondsBetweenTries, () => WaitForValue(() => IsLoggedIn() && player == PlayFabId, () =>
            {
                if (isWanted()) Send();
            }));
        }, id);
    }

    /// <summary>
    /// Sends a request that must take effect only once, however often the player tries; exactly one of the two callbacks follows.
    /// If its answer got lost, the next equal request reuses its id, so that the services recognise it.
    /// </summary>
    /// <param name="wish">Must be so specific that an equal request always means the same claim.</param>
    /// <param name="answered">Called with the answer.</param>
    /// <param name="failed">Called if the services refused the request or didn't answer.</param>
    private static void SendOnce<TReply>(IRequest<TReply> wish, Action<TReply> answered, Action<BackendError> failed) where TReply : class =>
        SendOnce(wish, m_UnansweredClaims, answered, failed);

    private static void SendOnce<TReply>(
        IRequest<TReply> wish, Dictionary<object, string> unanswered, Action<TReply> answered, Action<BackendError> failed) where TReply : class
    {
        var id = unanswered.GetValueOrDefault(wish) ?? Guid.NewGuid().ToString();
        var (asked, player) = (Clock.Real, PlayFabId);
        Send(isRepeated: false);

        void Send(bool isRepeated) => BackendClient.Send(wish, reply =>
        {
            unanswered.Remove(wish);
            answered(reply);
        }, error =>
        {
            // Another account that was opened meanwhile has neither wished for it nor anything to do with its outcome.
            if (error.MayBeSentAgain && player == PlayFabId)
            {
                // Perhaps only the answer got lost: then the services give it again.
                if (!isRepeated && Clock.Real - asked < MostSecondsToAskAgain)
                {
                    Send(isRepeated: true);
                    return;
                }

                unanswered[wish] = id;
                ReloadInventory();
            }

            OnPlayFabError(error);
            failed(error);
        }, id);
    }
}
