using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry.Sinks;

namespace Duneshift.Game.Telemetry;

/// <summary>
/// Reports what players do; all reports go through this class. They stay on the device, in five files in the player's data folder
/// that stand in for external services.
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

    /// <summary>Starts to measure the time spent in the game, and loads the attribution service's tokens.</summary>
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

    /// <summary>Deletes all reports, after the account was deleted.</summary>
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

    /// <summary>The currency and amount of a price. If there are diamonds, the coins are ignored.</summary>
    private static (string Currency, int Amount) Paid(int coins, int diamonds) =>
        diamonds > 0 ? ("diamond", diamonds) : ("coin", Math.Abs(coins));

    /// <summary>Sends an event to both the publisher's service and the mobile one.</summary>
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
