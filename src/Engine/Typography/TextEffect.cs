namespace Duneshift.Engine.Typography;

public enum TextEffect
{
    None,

    /// <summary>Trembles for as long as it is shown.</summary>
    Shake,

    /// <summary>Swells once when it appears.</summary>
    Swell,
}
