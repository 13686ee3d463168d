using System.Text.Json.Nodes;

namespace Duneshift.Services.Functions.Login;

/// <summary>Values by which games that are installed already are tuned; any game may ask, also before a login.</summary>
internal sealed class GetRemoteConfiguration : ServiceFunction
{
    private static readonly string[] m_FromEconomy = ["GameMode", "claimXData", "BetTakebackData"];

    public override bool NeedsSession => false;

    public override object Answer(Call call)
    {
        var values = new JsonObject { ["TrafficDensitySettings"] = call.Tables.TrafficDensitySettings.DeepClone() };
        foreach (var name in m_FromEconomy) values[name] = call.Tables.Settings[name]!.DeepClone();
        return new { Tag = "", Values = values };
    }
}
