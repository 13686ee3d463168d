using Duneshift.Engine.Storage;
using Duneshift.Game.Backend;
using Duneshift.Game.Telemetry.Sinks;

namespace Duneshift.Game.Telemetry;

/// <summary>Starts the mobile analytics and the crash reports, and tells both whom they are about.</summary>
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

    /// <summary>The services started; without a place for their reports they stay off.</summary>
    public bool IsInitialized { get; }

    /// <summary>Makes sure that there is one.</summary>
    public void Init() { }

    public void SetUserID(string id)
    {
        if (IsInitialized) m_Events.User = m_Crashes.User = id;
    }

    /// <summary>Reports a video that began, as a network of advertisers would pay for it. The game's own earn nothing.</summary>
    /// <param name="unit">What it is shown for.</param>
    /// <param name="format">How it is shown.</param>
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

    /// <summary>Reports a fault that the game survived.</summary>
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
