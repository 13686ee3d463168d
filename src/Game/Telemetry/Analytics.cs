using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry.Sinks;

namespace Duneshift.Game.Telemetry;

/// <summary>
/// The one place through which the game reports what players do. Reports stay on the device: five files in the player's
/// data folder stand for the services that would count them.
/// </summary>
public sealed partial class Analytics : Manager<Analytics>
{
    private readonly ReportFile m_Publisher = new("publisher");
    private readonly SocialEvents m_Social = new();

    private int m_TimeSpentInGame;
    private int m_LastTimeSpentCheck;
    private double m_GameStartTime;
    private bool m_AnaliticsInited;
    private bool m_IsReportingError;

    private static int Rank => Utility.GetLevel(OnlineServicePF.MyXp);

    /// <summary>Starts the clock of the time spent in the game, and makes milestones known to the attribution service.</summary>
    public void Init()
    {
        if (m_AnaliticsInited) return;
        m_GameStartTime = Clock.Now;
        m_TimeSpentInGame = Registry.TimeSpentInApp;
        InitAdjustTokens();
        m_AnaliticsInited = true;
    }

    public void HandleException(string logString, string stackTrace)
    {
        if (m_IsReportingError) return;
        m_IsReportingError = true;
        FirebaseManager.Instance.ReportCrash(logString, stackTrace);
        m_IsReportingError = false;
    }

    protected override void OnCreated()
    {
        Log.ErrorLogged += HandleException;
        GameHost.Quit += Flush;
    }

    protected override void OnStarted() => m_Social.Activate();

    protected override void OnPaused(bool paused)
    {
        if (!paused) m_Social.Activate();
    }

    protected override void OnDestroyed()
    {
        Log.ErrorLogged -= HandleException;
        GameHost.Quit -= Flush;
        Flush();
    }

    /// <summary>Forgets all that the player did: the account is gone.</summary>
    public void DeleteReports()
    {
        m_Publisher.Delete();
        m_Social.Delete();
        m_Attribution.Delete();
        FirebaseManager.Instance.DeleteReports();
    }

    private void Flush()
    {
        m_Publisher.Flush();
        m_Social.Flush();
        m_Attribution.Flush();
        FirebaseManager.Instance.Flush();
    }

    private static string YesNo(bool value) => value ? "yes" : "no";

    /// <summary>Diamonds count before coins.</summary>
    private static (string Currency, int Amount) Paid(int coins, int diamonds) =>
        diamonds > 0 ? ("diamond", diamonds) : ("coin", Math.Abs(coins));

    /// <summary>Tells the publisher's service and the mobile one the same.</summary>
    private void Send(string name, params ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        Publish(name, parameters);
        FirebaseManager.Instance.LogEvent(name, parameters);
    }

    private void Publish(string name, params ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        m_Publisher.Add(name, Registry.GantrelLevel, parameters);
        if (Log.IsVerbose) Log.Info("Analytics." + name);
    }

    private static void Mobile(string name, params ReadOnlySpan<(string Key, ReportValue Value)> parameters) =>
        FirebaseManager.Instance.LogEvent(name, parameters);
}
