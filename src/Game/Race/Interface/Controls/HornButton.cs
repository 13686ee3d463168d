/*
 * Sounds the horn of the player's car on a press, and lights and shrinks the button until the
 * release. Held leads to OnHornDown or OnHornUp, and both change the look through Animate.
 */
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Race.Interface;

/// <summary>Lights up while it sounds the horn.</summary>
public sealed class HornButton : IconButton
{
    private static readonly Color m_Dark = new(255, 255, 255, 190);
    private static readonly Color m_Lit = new(11, 241, 255, 190);

    private Tween? m_HornSequence;

    public HornButton()
    {
        (Anchor, Position, Size) = (Anchor.Right, new Vector2(-119, 32), new Vector2(92));
        (Icon, Color, TakesFocus) = (Icons.Horn, m_Dark, false);
        Add(new Keycap { Text = "H", Anchor = Anchor.Bottom, Y = -16 });
        Held += isHeld =>
        {
            if (isHeld) OnHornDown();
            else OnHornUp();
        };
    }

    public void OnHornDown()
    {
        GameManager.Instance?.UserCar?.Horn();
        Animate(m_Lit, 0.9f);
    }

    public void OnHornUp() => Animate(m_Dark, 1);

    private void Animate(Color color, float scale)
    {
        // A quick release would otherwise leave two sequences pulling color and scale in opposite
        // directions. The new one starts from the color reached so far.
        m_HornSequence?.Kill();
        m_HornSequence = new Sequence()
            .Append(Tweening.To(this, static h => h.Color, static (h, v) => h.Color = v, color, Pedal.PressTime, realTime: true))
            .Join(this.ScaleTo(scale, Pedal.PressTime));
    }
}
