using System.Text.Json.Nodes;
using Duneshift.Engine;
using Duneshift.Engine.Time;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Backend;

/// <summary>How requests are sent, and how the game waits for what they bring.</summary>
public static partial class OnlineServicePF
{
    /// <summary>How long a request that got no answer rests before it is sent again.</summary>
    public const float SecondsBetweenTries = 4;

    /// <summary>Runs a function of the services. A failure is reported, and the callback then stays out.</summary>
    public static void CallCloudScript(string functionName, object? functionParameter, Action<JsonNode?>? functionResult = null) =>
        BackendClient.Send(functionName, functionParameter, result => functionResult?.Invoke(result), OnPlayFabError);

    /// <summary>Where the failures of all requests end that nobody else looks after.</summary>
    public static void OnPlayFabError(BackendError playFabError)
    {
        var text = $"{playFabError.Name} {playFabError.Message}";
        Analytics.Instance.SendPlayfabError(text);
        Log.Info("OnPlayFabError: " + text);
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
    private static void Ask(string function, object? values, Action<JsonObject> answered)
    {
        if (!IsLoggedIn()) return;
        CallCloudScript(function, values, result =>
        {
            if (result is JsonObject json) answered(json);
        });
    }

    /// <summary>
    /// Sends a request that must not get lost, as that for something the player has earned: again and again until the services
    /// answer. It takes effect once, and a refusal ends it.
    /// </summary>
    private static void SendUntilAnswered(
        string function, object? values, Action<JsonObject> answered, Action? refused = null, string? requestId = null)
    {
        if (!IsLoggedIn())
        {
            refused?.Invoke();
            return;
        }

        var (player, id) = (PlayFabId, requestId ?? Guid.NewGuid().ToString());
        BackendClient.Send(function, values, reply =>
        {
            if (reply is JsonObject answer) answered(answer);
        }, error =>
        {
            OnPlayFabError(error);
            // The session may be over, too; then the next one goes on with it.
            if (!error.MayBeSentAgain) refused?.Invoke();
            else WaitForSeconds(SecondsBetweenTries, () => WaitForLogin(() =>
            {
                if (player == PlayFabId) SendUntilAnswered(function, values, answered, refused, id);
            }));
        }, id);
    }
}
