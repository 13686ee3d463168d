using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>An invisible area at the top of the screen: ten presses show the frame rate, ten more hide it.</summary>
public sealed class FrameRateSwitch : Pressable
{
    private const int Presses = 10;

    private int m_FpsPressCount;

    public FrameRateSwitch() => (Dock, Size, TakesFocus) = (Anchor.Top, new Vector2(160, Measure.Target), false);

    protected override void OnUsed()
    {
        if (++m_FpsPressCount < Presses) return;
        m_FpsPressCount = 0;
        Registry.ShowFPS = !Registry.ShowFPS;
        Registry.Save();
    }
}
