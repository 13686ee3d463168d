using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry.Sinks;

namespace Duneshift.Game.Telemetry;

/// <summary>Starts the mobile analytics and the crash reports, and sets the player's id for both.</summary>
public sealed partial class FirebaseManager
{
    private static readonly OnePerRun<FirebaseManager> m_Instance = new(() => new FirebaseManager());

    private readonly ReportFile m_Events = new("mobile");
    private readonly ReportFile m_Crashes = new("crashes");

    private FirebaseManager()
    {
        IsInitialized = DataFolder.Path != null;
        OnlineServicePF.MessageReceived += message => OnRecv(message, isOpened: false);
    }

    public static FirebaseManager Instance => m_Instance.Value;

    /// <summary>Whether the services were started. They aren't if there is no folder for reports.</summary>
    public bool IsInitialized { get; }

    /// <summary>Creates the instance, if there is none yet.</summary>
    public void Init() { }

    public void SetUserID(string id)
    {
        if (IsInitialized) m_Events.User = m_Crashes.User = id;
    }

    /// <summary>Reports that a video began, as advertising networks require. The game's own videos earn nothing.</summary>
    /// <param name="unit">The reward for which it is shown.</param>
    /// <param name="format">The format of the advert.</param>
    public void OnImpressionTrackedEvent(string unit, string format)
    {
        foreach (var name in (string[])["ad_impression", "custom_ad_impression"])
        {
            LogEvent(
                name, ("ad_platform", "Duneshift"), ("ad_source", "Duneshift"), ("ad_unit_name", unit), ("ad_format", format), ("value", 0),
                ("currency", "USD"), ("precision", "exact"));
        }
    }

    internal void LogEvent(string name, params ReadOnlySpan<(string Key, ReportValue Value)> parameters)
    {
        if (IsInitialized) m_Events.Add(name, null, parameters);
    }

    /// <summary>Reports an error from which the game recovered.</summary>
    internal void ReportCrash(string message, string cause) =>
        m_Crashes.Add("exception", null, [("message", message), ("cause", cause)]);

    internal void DeleteReports()
    {
        m_Events.Delete();
        m_Crashes.Delete();
    }

    internal void Flush()
    {
        m_Events.Flush();
        m_Crashes.Flush();
    }
}
