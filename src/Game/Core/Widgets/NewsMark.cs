using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A pulsing dot at the corner of a button that leads to news.</summary>
public class NewsMark : Element
{
    private const float BeatSeconds = 0.4f;

    private bool m_IsBeating;

    public NewsMark() => (Size, Shown, Reachable) = (new Vector2(22), false, false);

    /// <summary>Shows or hides the mark. One that is shown already goes on beating.</summary>
    public void Beat(bool isOn)
    {
        if (isOn == m_IsBeating) return;
        m_IsBeating = isOn;
        Tweening.Kill(this);
        (Shown, Scale) = (isOn, Vector2.One);
        if (isOn) this.ScaleTo(1.3f, BeatSeconds).Loop(-1, LoopKind.Yoyo);
    }

    protected override void OnDraw(Painter painter) => painter.NewsDot(painter.Area.Center);
}
