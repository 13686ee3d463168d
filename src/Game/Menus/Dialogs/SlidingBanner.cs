using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>
/// A banner that slides in from the top for a moment. An open one is pushed out first; if several are waiting, only the last one
/// is shown.
/// </summary>
public abstract class SlidingBanner : Element
{
    private const float PushedY = 11;
    private const float SlideSeconds = 0.3f;

    /// <summary>Until then the mouse still reaches what lies beneath: who is just pressing that hasn't seen the banner.</summary>
    private const float SecondsToSee = 0.1f;

    private const float SecondsWhenPushed = 1;
    private const float SecondsBetween = 0.5f;

    private readonly Element m_MainRect;
    private readonly float m_ShownSeconds;
    private Sequence? m_Sequence;
    private Sequence? m_CloseSequence;

    /// <param name="isGlass">Whether the blurred background shows through, or a plain color is used.</param>
    protected SlidingBanner(Vector2 size, float shownSeconds, bool isGlass)
    {
        m_ShownSeconds = shownSeconds;
        (Size, Shown) = (size, false);
        Children = [m_MainRect = new Plate { IsGlass = isGlass, Color = new Color(27, 27, 30), Size = size }];
    }

    public bool IsOpen { get; private set; }

    /// <summary>
    /// The height at which it stands, unless the connection was lost: what friends sent meanwhile, and the missions that results have
    /// completed, arrive together with the notice that it is back.
    /// </summary>
    public float RestY
    {
        get;
        set
        {
            field = value;
            MakeWay();
        }
    }

    /// <summary>Above the screen, wherever the banner stands.</summary>
    private float HiddenY => 187 - Y;

    public virtual void ClosePanel(bool animate)
    {
        m_CloseSequence?.Kill();
        IsOpen = false;
        if (animate) m_CloseSequence = new Sequence().Append(m_MainRect.MoveYTo(HiddenY, SlideSeconds)).AppendCallback(() => Shown = false);
        else Shown = false;
    }

    /// <summary>Closes the banner, and drops what was to follow.</summary>
    public virtual void Dismiss()
    {
        m_Sequence?.Kill();
        ClosePanel(animate: true);
    }

    protected override void OnLateFrame() => MakeWay();

    /// <summary>Adds elements to the banner.</summary>
    protected void Fill(params ReadOnlySpan<Element> children)
    {
        foreach (var child in children) m_MainRect.Add(child);
    }

    /// <param name="fill">Sets the banner's texts. Called when it is about to appear.</param>
    /// <param name="seconds">How long it is shown, if not as long as usual.</param>
    protected void Slide(Action fill, float? seconds = null)
    {
        m_Sequence?.Kill();
        m_CloseSequence?.Kill();
        if (IsOpen)
        {
            m_MainRect.Y = PushedY;
            // Held by a tween, since a mere pause would stand still with the game during a video, and outlive the screen.
            m_Sequence = new Sequence()
                .Append(m_MainRect.MoveYTo(PushedY, SecondsWhenPushed)).AppendCallback(() => ClosePanel(true))
                .AppendInterval(SecondsBetween).AppendCallback(() => Slide(fill, seconds));
            return;
        }

        (Shown, IsOpen, m_MainRect.Y, m_MainRect.Reachable) = (true, true, HiddenY, false);
        fill();
        m_Sequence = new Sequence()
            .Append(m_MainRect.MoveYTo(0, SlideSeconds))
            .AppendInterval(SecondsToSee).AppendCallback(() => m_MainRect.Reachable = true)
            .AppendInterval(seconds ?? m_ShownSeconds).AppendCallback(() => ClosePanel(true));
    }

    private void MakeWay() => Y = RestY - ConnectionNotice.Bottom;
}
