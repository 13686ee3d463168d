using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Web;

namespace Duneshift.Game.Core.Devices;

/// <summary>
/// Detects a lost connection, so that a race against a bot ends like one against a player would. Never reports it as restored.
/// </summary>
public sealed class ConnectionChecker
{
    /// <summary>Seconds without any answer after which the connection counts as lost.</summary>
    public const int DisconnectTimeout = 5;

    private const int CheckPeriodFast = 1;
    private const int CheckPeriodSlow = 3;
    private const float RequestTimeout = 3;

    private readonly IReadOnlyList<Uri> m_CheckUrls = Network.Probes;
    private double[] m_LastSuccessfulUrlResponseTimes = [];
    private double m_LastCheckTime;
    private bool m_AlarmMode;

    public bool ConnectedToNetwork { get; private set; } = true;

    public bool Started { get; private set; }

    /// <summary>Seconds between two checks; shorter while no page answers.</summary>
    public int CheckInterval => m_AlarmMode ? CheckPeriodFast : CheckPeriodSlow;

    /// <summary>Requests a page to see whether it answers.</summary>
    public static IEnumerator<Wait?> CheckForInternetConnection(Uri url, float timeout, Action<bool> callback)
    {
        var request = WebRequest.Get(url, timeout);
        yield return Wait.Until(() => request.Done);
        callback(request.Succeeded);
    }

    /// <summary>Checks the connection for as long as the host exists.</summary>
    /// <param name="useWebRequests">Also requests web pages, since a system may report a connection that doesn't work.</param>
    public void Start(Component attachedHost, bool useWebRequests)
    {
        if (Started)
        {
            Log.Warning("The connection checker is already running");
            return;
        }

        Started = true;
        m_LastCheckTime = Clock.Now;
        m_LastSuccessfulUrlResponseTimes = [.. m_CheckUrls.Select(_ => Clock.Now)];
        attachedHost.StartRoutine(Watch(attachedHost, useWebRequests && m_CheckUrls.Count > 0));
    }

    private IEnumerator<Wait?> Watch(Component host, bool useWebRequests)
    {
        while (Network.IsReachable() && (!useWebRequests || HasAnswers(host))) yield return Wait.Step;
        ConnectedToNetwork = false;
    }

    /// <summary>False if no page has answered for too long. Requests them again when the interval is over.</summary>
    private bool HasAnswers(Component host)
    {
        var latest = m_LastSuccessfulUrlResponseTimes.Max();
        if (Clock.Now > latest + DisconnectTimeout) return false;
        if (Clock.Now > m_LastCheckTime + CheckInterval)
        {
            m_LastCheckTime = Clock.Now;
            var best = Array.IndexOf(m_LastSuccessfulUrlResponseTimes, latest);
            for (var i = 0; i < m_CheckUrls.Count; i++)
                if (m_AlarmMode || i == best) Probe(host, i);
        }

        m_AlarmMode = Clock.Now > latest + 1;
        return true;
    }

    private void Probe(Component host, int index) =>
        host.StartRoutine(CheckForInternetConnection(m_CheckUrls[index], RequestTimeout, answered =>
        {
            if (answered) m_LastSuccessfulUrlResponseTimes[index] = Clock.Now;
        }));
}
