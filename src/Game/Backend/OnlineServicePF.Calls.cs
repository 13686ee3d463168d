using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>How requests are sent, and how the game waits for what they bring.</summary>
public static partial class OnlineServicePF
{
    /// <summary>How long a request that got no answer rests before it is sent again.</summary>
    public const float SecondsBetweenTries = 4;

    /// <summary>Whoever has waited so long for an answer in vain isn't kept waiting as long again.</summary>
    private const float MostSecondsToAskAgain = 3;

    /// <summary>The ids of claims whose answers got lost, by what was asked for.</summary>
    private static readonly Dictionary<object, string> m_UnansweredClaims = [];

    /// <summary>Asks something of the services. A failure is reported, and the callback then stays out.</summary>
    internal static void CallCloudScript<TReply>(IRequest<TReply> wish, Action<TReply>? answered = null) where TReply : class =>
        BackendClient.Send(wish, reply => answered?.Invoke(reply), OnPlayFabError);

    /// <summary>Where the failures of all requests end that nobody else looks after.</summary>
    public static void OnPlayFabError(BackendError playFabError)
    {
        var text = $"{playFabError.Name} {playFabError.Message}";
        Analytics.Instance.SendPlayfabError(text);
        Log.Info("OnPlayFabError: " + text);
    }

    /// <summary>Logs what didn't work. A connection that is down is no fault of the game, and nothing that a developer could mend.</summary>
    internal static void LogFailure(string what, BackendError error)
    {
        if (error.MayBeSentAgain) Log.Info(what);
        else Log.Error(what);
    }

    /// <summary>In real time, whatever happens to the scene.</summary>
    public static void WaitForSeconds(float seconds, Action? callback) => Timers.AfterReal(seconds, () => callback?.Invoke());

    /// <summary>Looks at once and then every second.</summary>
    public static void WaitForValue(Func<bool> getValue, Action callback)
    {
        if (!getValue())
        {
            WaitForSeconds(1, () => WaitForValue(getValue, callback));
            return;
        }

        Guard.Call("What waited for a value", callback);
    }

    /// <summary>The callback follows in any case, at the latest a second after the time is over.</summary>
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

    /// <summary>Asks once; exactly one of the callbacks follows.</summary>
    /// <param name="refused">Comes instead of the failure where asking again would change nothing.</param>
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
    /// Sends a request that must not get lost, as that for something the player has earned: again and again until the services
    /// answer. It takes effect once, and a refusal ends it.
    /// </summary>
    private static void SendUntilAnswered<TReply>(
        IRequest<TReply> wish, Action<TReply> answered, Action? refused = null, string? requestId = null) where TReply : class
    {
        if (!IsLoggedIn())
        {
            refused?.Invoke();
            return;
        }

        var (player, id) = (PlayFabId, requestId ?? Guid.NewGuid().ToString());
        Send();

        void Send() => BackendClient.Send(wish, answered, error =>
        {
            OnPlayFabError(error);
            // The session may be over, too; then the next one goes on with it.
            if (!error.MayBeSentAgain) refused?.Invoke();
            else WaitForSeconds(SecondsBetweenTries, () => WaitForLogin(() =>
            {
                if (player == PlayFabId) Send();
            }));
        }, id);
    }

    /// <summary>
    /// Sends what must take effect once however often the player tries; exactly one of the two callbacks follows. Whoever asks for the
    /// same again sends the same request: it is granted once, whether it had arrived or not.
    /// </summary>
    /// <param name="wish">Names what is asked for so exactly that the same is never meant again.</param>
    /// <param name="answered">With the answer.</param>
    /// <param name="failed">The services granted nothing, or nobody can tell.</param>
    private static void SendOnce<TReply>(IRequest<TReply> wish, Action<TReply> answered, Action<BackendError> failed) where TReply : class =>
        SendOnce(wish, m_UnansweredClaims, answered, failed);

    private static void SendOnce<TReply>(
        IRequest<TReply> wish, Dictionary<object, string> unanswered, Action<TReply> answered, Action<BackendError> failed) where TReply : class
    {
        var id = unanswered.GetValueOrDefault(wish) ?? Guid.NewGuid().ToString();
        var asked = Clock.Real;
        Send(isRepeated: false);

        void Send(bool isRepeated) => BackendClient.Send(wish, reply =>
        {
            unanswered.Remove(wish);
            answered(reply);
        }, error =>
        {
            if (error.MayBeSentAgain)
            {
                // It may have arrived, and only its answer got lost: the services then say so when they are asked once more.
                if (!isRepeated && Clock.Real - asked < MostSecondsToAskAgain)
                {
                    Send(isRepeated: true);
                    return;
                }

                unanswered[wish] = id;
                ClearDoubt();
            }

            OnPlayFabError(error);
            failed(error);
        }, id);
    }
}
