namespace Duneshift.Game.Telemetry;

/// <summary>The names of a group's steps in reports. They are built once, since some steps happen during a race.</summary>
internal sealed class StepNames<TStep>(string prefix) where TStep : struct, Enum
{
    private readonly Dictionary<TStep, string> m_Names = Enum.GetValues<TStep>().ToDictionary(
        step => step, step => $"{prefix}{Convert.ToInt32(step)}_{step}");

    public string this[TStep step] => m_Names[step];
}
