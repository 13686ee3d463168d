namespace Duneshift.Content.Cars.Cockpits;

/// <summary>What the middle of a dashboard holds.</summary>
internal enum CenterStyle
{
    /// <summary>A radio with knobs.</summary>
    Radio,

    /// <summary>A display that stands on the dashboard.</summary>
    Tablet,

    /// <summary>Three small instruments turned towards the driver.</summary>
    Pods,

    /// <summary>A row of toggle switches.</summary>
    Switches,
}
