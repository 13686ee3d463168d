namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>Counts milestones for the social network.</summary>
internal sealed class SocialEvents
{
    private readonly ReportFile m_File = new("social");

    /// <summary>Whether events are counted; false before <see cref="Activate"/>.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Reports that the game was started or brought to the front.</summary>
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
