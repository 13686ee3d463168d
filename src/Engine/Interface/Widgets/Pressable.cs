using Duneshift.Engine.Controls;
using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Interface;

/// <summary>Base class of all buttons: handles hovering, focus, pressing and clicks.</summary>
public abstract class Pressable : Element, IPressHandler, IFocusable
{
    private Tween? m_HoverTween;
    private Tween? m_PressTween;

    protected Pressable() => CatchesPointers = true;

    /// <summary>Raised after a click, or a key press while focused.</summary>
    public event Action? Clicked;

    /// <summary>Raised with true when a pointer is pressed on it and with false when it is released.</summary>
    public event Action<bool>? Held;

    /// <summary>Subscribes to <see cref="Clicked"/> in an initializer.</summary>
    public Action OnClick
    {
        init => Clicked += value;
    }

    /// <summary>If false, it is greyed out and doesn't react.</summary>
    public bool Usable { get; set => Change(ref field, value); } = true;

    /// <summary>Whether it can be focused with keys or a gamepad.</summary>
    public bool TakesFocus { get; set; } = true;

    public virtual bool IsExpected { get; init; }

    public bool IsHeld { get; private set; }

    /// <summary>True while it is hovered or focused.</summary>
    public bool IsPointedAt { get; private set; }

    protected bool IsFocused { get; private set; }

    /// <summary>Animates from 0 to 1 when it is hovered or focused.</summary>
    protected float Hover { get; private set => Change(ref field, value); }

    /// <summary>Animates from 0 to 1 while it is held down.</summary>
    protected float Press { get; private set => Change(ref field, value); }

    public void Click()
    {
        if (!Usable) return;
        OnUsed();
        Clicked?.Invoke();
    }

    /// <summary>Called when the mouse enters or leaves it.</summary>
    public void OnHovered(bool isOver) => SetHover(isOver || IsFocused);

    void IPressHandler.OnPressed(PointerPress press)
    {
        if (!Usable) return;
        SetHeld(true);
        OnHeld(press);
    }

    void IPressHandler.OnReleased(PointerPress press)
    {
        if (IsHeld) SetHeld(false);
    }

    void IFocusable.OnFocused(bool isFocused)
    {
        IsFocused = isFocused;
        SetHover(isFocused);
        Touch();
    }

    bool IFocusable.OnInput(in InputEvent what) => OnInput(what);

    protected virtual bool OnInput(in InputEvent what)
    {
        if (what.Kind != InputKind.KeyDown || what.Key is not (Key.Enter or Key.Space or Key.PadSouth)) return false;
        Click();
        return true;
    }

    /// <summary>Called when a pointer is pressed on it.</summary>
    protected virtual void OnHeld(PointerPress press) { }

    /// <summary>Called before <see cref="Clicked"/> is raised.</summary>
    protected virtual void OnUsed() { }

    protected internal override void OnDisabled()
    {
        m_HoverTween?.Kill();
        m_PressTween?.Kill();
        (Hover, Press) = (0, 0);
    }

    /// <summary>While the button is pressed, shrinks everything that is drawn until <see cref="Painter.EndTransform"/>.</summary>
    protected void BeginPressed(Painter painter)
    {
        var center = painter.Area.Center;
        painter.Transform(Matrix3x2.CreateScale(1 - 0.03f * Press, center));
    }

    private void SetHeld(bool isHeld)
    {
        IsHeld = isHeld;
        m_PressTween?.Kill();
        m_PressTween = Tweening.To(this, static p => p.Press, static (p, v) => p.Press = v, isHeld ? 1 : 0,
            isHeld ? Measure.PressTime : Measure.ReleaseTime, realTime: true);
        Held?.Invoke(isHeld);
    }

    private void SetHover(bool isOver)
    {
        IsPointedAt = isOver;
        m_HoverTween?.Kill();
        m_HoverTween = Tweening.To(
            this, static p => p.Hover, static (p, v) => p.Hover = v, isOver ? 1 : 0, Measure.HoverTime, realTime: true);
    }
}
