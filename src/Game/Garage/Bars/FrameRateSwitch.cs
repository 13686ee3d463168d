using Duneshift.Engine.Interface;

namespace Duneshift.Game.Garage;

/// <summary>An unseen place at the top of the screen: ten presses show how many pictures a second are drawn, ten more hide it.</summary>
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
