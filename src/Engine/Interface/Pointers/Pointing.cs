/*
 * Turns each frame's input events into calls on elements. Press creates a PointerPress and keeps
 * it in m_Presses under its id, Move follows it and may turn it into a drag, and Release takes it
 * out and ends it as either a drag or a click. The press keeps the handlers it has found, so they
 * hear of its end wherever the pointer has gone. Hovering is worked out after the events, from
 * where the mouse is then.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Engine.Interface;

/// <summary>
/// Passes pointer events to the elements under the pointer. The nearest handler at or above the hit element is called, so a row can
/// contain a button, and a list can be dragged by its rows.
/// </summary>
public static class Pointing
{
    private static readonly List<PointerPress> m_Presses = [];
    private static readonly ClickSeries m_Series = new();
    private static Pressable? m_Hovered;

    /// <summary>While keys are used, the window hides the arrow. What lies under it must not look chosen then.</summary>
    private static bool m_IsArrowHidden;

    static Pointing() => HostReset.Register(() =>
    {
        m_Presses.Clear();
        m_Series.Forget();
        (m_Hovered, m_IsArrowHidden) = (null, false);
    });

    internal static void RunFrame()
    {
        foreach (var what in Input.Events)
        {
            var isKey = what.Kind == InputKind.KeyDown;
            if (isKey || what.Kind is InputKind.PointerDown or InputKind.PointerMove) m_IsArrowHidden = isKey;
            switch (what.Kind)
            {
                case InputKind.PointerDown when what.Button == 0: Press(what.Pointer, what.Position); break;
                case InputKind.PointerMove: Move(what.Pointer, what.Position); break;
                case InputKind.PointerUp when what.Button == 0: Release(what.Pointer, what.Position); break;
                // For the wheel, Position holds the turn and not a place, so Turn looks up where
                // the mouse is.
                case InputKind.Wheel: Turn(what.Position); break;
            }
        }

        // Done in frames without events too, since elements can move under a still mouse.
        foreach (var pointer in Input.Pointers)
            if (pointer.Id == 0) Hover(pointer);
    }

    private static Element? At(Vector2 position) => Stage.ElementAt(position / Canvas.PixelsPerUnit);

    private static void Press(int id, Vector2 position)
    {
        // Ends a press that is still held under this id, so that m_Presses has at most one for
        // each.
        Release(id, position);
        if (At(position) is not { } target || (id == 0 && !m_Series.Takes(target, position)) || HastyPresses.AreIgnored) return;
        Focus.OnPointerPressed(target);
        var press = new PointerPress(id, target, position);
        // Kept even if it only stops a gliding list: it can still become a drag, but has no button
        // to click.
        m_Presses.Add(press);
        if (CatchLists(target)) return;
        (press.PressHandler, press.Button) = (target.Object.GetAbove<IPressHandler>(), target.Object.GetAbove<Pressable>());
        Tell(press.PressHandler, press, static (handler, press) => handler.OnPressed(press));
    }

    /// <summary>Stops the lists around the element. True if one was gliding, so that the press was only for that.</summary>
    private static bool CatchLists(Element target)
    {
        var isCaught = false;
        // Unlike ||, |= goes on calling Catch after the first true, so every list around the
        // element is stopped.
        for (var place = target.Object; place != null; place = place.Parent) isCaught |= place.Get<ScrollView>()?.Catch() == true;
        return isCaught;
    }

    private static void Move(int id, Vector2 position)
    {
        if (m_Presses.Find(press => press.Id == id) is not { } press) return;
        var step = (position - press.Position) / Canvas.PixelsPerUnit;
        press.Move = new Vector2(step.X, -step.Y);
        press.Position = position;
        // StartDrag sets Move to the whole way since the press, so the first OnDragged also covers
        // what the threshold held back: with a threshold of 10, three steps of 4 units arrive as
        // one of 12.
        if (!press.IsDragging && !StartDrag(press)) return;
        Tell(press.DragHandler, press, static (handler, press) => handler.OnDragged(press));
    }

    private static bool StartDrag(PointerPress press)
    {
        var way = (press.Position - press.Start) / Canvas.PixelsPerUnit;
        press.Move = new Vector2(way.X, -way.Y);
        for (var place = press.Target.Object; place != null; place = place.Parent)
        {
            if (place.Get<IDragHandler>() is not { } drag) continue;
            // The nearest handler's threshold holds for those above it too: until it is reached,
            // none of them is asked.
            if (way.Length() < drag.DragThreshold) return false;
            if (!drag.TakesDrag(press)) continue;
            press.DragHandler = drag;
            press.IsDragging = true;
            // The drag takes the press away from its handler, unless one object handles both: that
            // one hears OnReleased only when the pointer goes up.
            if (!ReferenceEquals(press.PressHandler, drag)) EndPress(press);
            Tell(drag, press, static (handler, press) => handler.OnDragStarted(press));
            return true;
        }

        return false;
    }

    private static void Release(int id, Vector2 position)
    {
        if (m_Presses.Find(press => press.Id == id) is not { } press) return;
        m_Presses.Remove(press);
        press.Position = position;
        EndPress(press);
        if (press.IsDragging)
        {
            Tell(press.DragHandler, press, static (handler, press) => handler.OnDragEnded(press));
            return;
        }

        // Both ends must have the same nearest Pressable, so letting go on another child of the
        // button still clicks. If both are null, Tell does nothing.
        if (At(position)?.Object.GetAbove<Pressable>() == press.Button) Tell(press.Button, press, static (button, _) => button.Click());
    }

    private static void EndPress(PointerPress press)
    {
        var handler = press.PressHandler;
        // Cleared before the call, so that Release doesn't call OnReleased again after StartDrag
        // has.
        press.PressHandler = null;
        Tell(handler, press, static (handler, press) => handler.OnReleased(press));
    }

    private static void Turn(Vector2 turn)
    {
        foreach (var pointer in Input.Pointers)
            if (pointer.Id == 0 && At(pointer.Position)?.Object.GetAbove<IWheelHandler>() is { } wheel)
                Guard.Call("The wheel's event", (wheel, turn), static it => it.wheel.OnWheel(it.turn));
    }

    private static void Hover(Pointer pointer)
    {
        // While the mouse is held down the hover stays as it was, so a drag doesn't hover what it
        // passes.
        var over = pointer.IsDown ? m_Hovered : m_IsArrowHidden ? null : At(pointer.Position)?.Object.GetAbove<Pressable>();
        if (over == m_Hovered) return;
        if (m_Hovered is { Alive: true }) m_Hovered.OnHovered(false);
        m_Hovered = over;
        over?.OnHovered(true);
    }

    /// <summary>Calls a handler unless it is destroyed. If it fails, the other events must still arrive.</summary>
    private static void Tell<T>(T? handler, PointerPress press, Action<T, PointerPress> call) where T : class
    {
        if (handler is null or IMortal { Alive: false }) return;
        Guard.Call("A pointer's event", (handler, press, call), static it => it.call(it.handler, it.press));
    }
}
