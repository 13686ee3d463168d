using Duneshift.Engine;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>
/// The handle for moving an entry of a list. With keys, the player presses it, moves the entry with the arrows, and presses it
/// again.
/// </summary>
public sealed class LoadoutGrip : Pressable
{
    /// <summary>Whether the arrow keys move the entry.</summary>
    public bool IsTaken { get; private set => Change(ref field, value); }

    /// <summary>Called with the steps to the right and down.</summary>
    public required Action<int, int> Moved { private get; init; }

    protected override void OnUsed() => IsTaken = IsFocused && !IsTaken;

    protected override bool OnInput(in InputEvent what)
    {
        if (base.OnInput(what)) return true;
        if (!IsTaken || what.Kind is not (InputKind.KeyDown or InputKind.KeyRepeat)) return false;
        switch (what.Key)
        {
            case Key.Left or Key.PadLeft: Moved(-1, 0); return true;
            case Key.Right or Key.PadRight: Moved(1, 0); return true;
            case Key.Up or Key.PadUp: Moved(0, -1); return true;
            case Key.Down or Key.PadDown: Moved(0, 1); return true;
            default: return false;
        }
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        IsTaken = false;
    }

    protected override void OnDraw(Painter painter)
    {
        if (IsFocused) painter.Frame(painter.Area.Inset(new Edges(0, 8)), Palette.Orange, 3, Measure.InnerRadius);
        painter.Icon(Icons.Grip, painter.Area.Center, 34,
            IsTaken ? Palette.Orange : Color.Lerp(Palette.Ash, Palette.Chalk, Hover));
    }
}
