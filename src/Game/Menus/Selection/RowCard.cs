using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Menus;

/// <summary>A card among others in a row: it is larger while it is chosen, and arrow keys lead on from it.</summary>
public abstract class RowCard : Pressable
{
    private const float GrowSeconds = 0.2f;

    private Tween? m_Growth;

    /// <summary>An arrow key was pressed on it: -1 towards the card before, 1 towards the next.</summary>
    public event Action<int>? Stepped;

    /// <summary>It was chosen already and got the key that chooses.</summary>
    public event Action? Confirmed;

    public bool Selected { get; private set => Change(ref field, value); }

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

    /// <summary>While the row is dragged, the card that comes grows as the one that leaves shrinks.</summary>
    /// <param name="way">0 in the chosen card's place, 1 a card beside it and farther.</param>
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
