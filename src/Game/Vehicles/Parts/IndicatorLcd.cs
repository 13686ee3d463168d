using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>A digital display for the value of a gauge.</summary>
public sealed class IndicatorLcd : Component
{
    private static readonly string[] m_Numbers = [.. Enumerable.Range(0,
        1000).Select(number => number.ToString(System.Globalization.CultureInfo.InvariantCulture))];

    public WorldText? Label;
    public Indicator? ValueSupplier;

    private long m_Shown;

    /// <summary>Only updated in every other frame, which is fast enough.</summary>
    protected override void OnFrame()
    {
        if (Clock.Frame % 2 == 0 || !Label.Exists() || !ValueSupplier.Exists()) return;
        m_Shown = Math.Clamp(Utility.RoundSteadily(ValueSupplier.Value, m_Shown), 0, m_Numbers.Length - 1);
        Label.Text = m_Numbers[m_Shown];
    }
}
