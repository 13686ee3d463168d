namespace Duneshift.Engine.Interface;

/// <summary>A mouse button or finger from press to release.</summary>
public sealed class PointerPress
{
    internal PointerPress(int id, Element target, Vector2 position)
    {
        Id = id;
        Target = target;
        Start = Position = position;
    }

    /// <summary>0 for the mouse, from 1 for fingers.</summary>
    public int Id { get; }

    /// <summary>The element that was hit.</summary>
    public Element Target { get; }

    /// <summary>Where it was pressed, in window pixels from the top left.</summary>
    public Vector2 Start { get; }

    /// <summary>Its current position, in window pixels from the top left.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The movement since the last call, in canvas units with y up.</summary>
    public Vector2 Move { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal IPressHandler? PressHandler { get; set; }

    /// <summary>Clicked if the press also ends on it.</summary>
    internal Pressable? Button { get; set; }

    internal IDragHandler? DragHandler { get; set; }
}
