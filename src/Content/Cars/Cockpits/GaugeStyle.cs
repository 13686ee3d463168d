namespace Duneshift.Content.Cars.Cockpits;

internal enum GaugeStyle
{
    /// <summary>Two round dials of one size.</summary>
    Twin,

    /// <summary>A large rev counter in the middle, the speed in figures within it, and small dials beside it.</summary>
    Racing,

    /// <summary>Dials on one wide display.</summary>
    Display,
}
