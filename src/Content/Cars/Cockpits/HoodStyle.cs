namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The form of the hood that keeps the sun off the gauges.</summary>
internal enum HoodStyle
{
    /// <summary>One arch over all gauges.</summary>
    Arch,

    /// <summary>Square, with rounded corners.</summary>
    Box,

    /// <summary>A round hood over each dial.</summary>
    Pods,
}
