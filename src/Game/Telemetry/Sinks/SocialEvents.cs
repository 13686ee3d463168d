namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>The social network's count of milestones.</summary>
internal sealed class SocialEvents
{
    private readonly ReportFile m_File = new("social");

    /// <summary>Nothing is counted before.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The game came to the front.</summary>
    public void Activate()
    {
        IsInitialized = true;
        LogEvent("activate_app");
    }

    public void LogEvent(string name, params ReadOnlySpan<(string Key, ReportValue Value)> parameters) =>
        m_File.Add(name, null, parameters);

    public void Flush() => m_File.Flush();

    public void Delete() => m_File.Delete();
}
