namespace Duneshift.Game.Telemetry.Sinks;

/// <summary>Tells which ways into the game bring players who stay. The service knows each event by a token of its own.</summary>
internal sealed class AttributionEvents
{
    private readonly ReportFile m_File = new("attribution");

    public void Track(string token, params ReadOnlySpan<(string Key, ReportValue Value)> parameters) =>
        m_File.Add(token, null, parameters);

    public void Flush() => m_File.Flush();

    public void Delete() => m_File.Delete();
}
