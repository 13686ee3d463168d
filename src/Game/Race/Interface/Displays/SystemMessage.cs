using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Race.Interface;

/// <summary>A short message that rises over everything else and disappears.</summary>
public sealed class SystemMessage : Label
{
    private const float FadeSeconds = 2.5f;

    private Tween? m_SystemMessageSequence;

    public SystemMessage()
    {
        (Size, Shown) = (new Vector2(1400, 60), false);
        (FontSize, Weight, Align, Outline) = (TextSize.MainButton, FontWeight.Bold, TextAlign.Center, 3);
    }

    /// <param name="text">The message.</param>
    /// <param name="from">Where it begins to rise.</param>
    public void Show(string text, Vector2 from)
    {
        m_SystemMessageSequence?.Kill();
        (Text, Position, Alpha, Shown) = (text, from, 1, true);
        // It stays readable for most of the time.
        m_SystemMessageSequence = new Sequence().Append(this.MoveYTo(160, 1)).Join(this.FadeTo(0, FadeSeconds).With(Ease.InQuad));
    }
}
