namespace Duneshift.Game.Telemetry;

/// <summary>The names under which a family's steps are reported; put together once, since some steps are taken in a race.</summary>
internal sealed class StepNames<TStep>(string prefix) where TStep : struct, Enum
{
    private readonly Dictionary<TStep, string> m_Names = Enum.GetValues<TStep>().ToDictionary(
        step => step, step => $"{prefix}{Convert.ToInt32(step)}_{step}");

    public string this[TStep step] => m_Names[step];
}
