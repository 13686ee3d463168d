namespace Duneshift.Game.Telemetry;

/// <summary>Errors that the services report.</summary>
public sealed partial class Analytics
{
    public void SendPlayfabError(string error) => Send("playfabError", ("error", error));

    public void SendWelcomeDataError(string error) => Send("welcomeDataError", ("error", error));
}
