using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>White that fades from the screen as a finish is filmed.</summary>
public sealed class CameraFlash : Image
{
    private Tween? m_FlashTween;

    public CameraFlash() => (Anchor, Shown) = (Anchor.Fill, false);

    public void Go()
    {
        m_FlashTween?.Kill();
        (Alpha, Shown) = (1, true);
        m_FlashTween = this.FadeTo(0, 3).With(Ease.OutQuint).OnKilled(() => Shown = false);
    }
}
