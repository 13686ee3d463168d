namespace Duneshift.Game.Telemetry;

/// <summary>What the services report: errors, and experiments that the player takes part in.</summary>
public sealed partial class Analytics
{
    public void SendPlayfabError(string error) => Send("playfabError", ("error", error));

    public void SendExperimentVariant(string variantId) => Send("experimentVariant", ("variantId", variantId));

    public void SendWelcomeDataError(string error) => Send("welcomeDataError", ("error", error));
}
