using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Menus;

/// <summary>A card in a row. It is larger while it is chosen, and the arrow keys move on from it.</summary>
public abstract class RowCard : Pressable, IFocusable
{
    private const float GrowSeconds = 0.2f;

    private Tween? m_Growth;

    /// <summary>Raised when an arrow key was pressed on it: -1 for the previous card, 1 for the next.</summary>
    public event Action<int>? Stepped;

    /// <summary>Raised when the player presses it while it is already chosen.</summary>
    public event Action? Confirmed;

    public bool Selected { get; private set => Change(ref field, value); }

    /// <summary>How much wider it is now than while another card is chosen.</summary>
    public float Growth => (Scale.X - RestingScale) * Size.X;

    public override bool IsExpected => true;

    bool IFocusable.TakesFirstArrow => true;

    protected abstract float SelectedScale { get; }

    protected virtual float RestingScale => 1;

    protected override float Overhang => 56;

    public virtual void UpdateMode(bool selected, bool scaleAnimation)
    {
        var scale = selected ? SelectedScale : RestingScale;
        if (selected == Selected && Scale.X == scale) return;
        Selected = selected;
        m_Growth?.Kill();
        if (scaleAnimation) m_Growth = this.ScaleTo(scale, GrowSeconds).With(Ease.OutCubic);
        else Scale = new Vector2(scale);
    }

    /// <summary>Sets the card's size while the row is dragged.</summary>
    /// <param name="way">0 in the place of the chosen card, 1 at a distance of one card or more.</param>
    public void FollowHand(float way)
    {
        m_Growth?.Kill();
        Scale = new Vector2(Maths.Lerp(SelectedScale, RestingScale, way));
    }

    protected override bool OnInput(in InputEvent what)
    {
        if (what.Kind is InputKind.KeyDown or InputKind.KeyRepeat && what.Key is Key.Left or Key.PadLeft or Key.Right or Key.PadRight)
        {
            Stepped?.Invoke(what.Key is Key.Left or Key.PadLeft ? -1 : 1);
            return true;
        }

        if (!Selected || what.Kind != InputKind.KeyDown || what.Key is not (Key.Enter or Key.Space or Key.PadSouth)) return base.OnInput(what);
        Confirmed?.Invoke();
        return true;
    }
}
