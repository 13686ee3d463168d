namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>Reports which adverts bring players who stay. The service identifies each event by a token.</summary>
internal sealed class AttributionEvents
{
    private readonly ReportFile m_File = new("attribution");

    public void Track(string token, params ReadOnlySpan<(string Key, ReportValue Value)> parameters) =>
        m_File.Add(token, null, parameters);

    public void Flush() => m_File.Flush();

    public void Delete() => m_File.Delete();
}
