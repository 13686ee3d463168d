using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Progression;

/// <summary>A gift in a row. The next one to claim is taller and glows.</summary>
public abstract class GiftCard : Element
{
    private static readonly Color m_Resting = new(48, 48, 51);
    private static readonly Color m_Done = new(41, 41, 42);

    private readonly float m_Growth;

    /// <param name="growth">How much taller the next one is.</param>
    protected GiftCard(float growth) => m_Growth = growth;

    protected Plate Ground { get; } = new() { Anchor = Anchor.Fill };

    protected Plate Glow { get; } = new() { Anchor = Anchor.Fill, Color = Color.Clear, FrameWidth = 4, FrameColor = Palette.Orange };

    protected void ShowPlace(bool isDone, bool isNext)
    {
        Ground.Color = isDone ? m_Done : m_Resting;
        Ground.Margin = Glow.Margin = isNext ? new Edges(0, -m_Growth / 2) : default;
        Glow.Shown = isNext;
    }

    protected override void OnEnabled() => Glow.FadeTo(0.7f, 0.6f).With(Ease.InOutSine).Loop(-1, LoopKind.Yoyo);

    protected override void OnDisabled() => Tweening.Kill(Glow);
}
