namespace Duneshift.Engine.Typography;

public enum TextEffect
{
    None,

    /// <summary>Shakes all the time.</summary>
    Shake,

    /// <summary>Starts enlarged and shrinks to its normal size.</summary>
    Swell,
}
