namespace Duneshift.Engine.Controls;

/// <summary>Finds out whether the player uses the mouse or a finger, and not keys or a gamepad.</summary>
internal sealed class PointerInHand
{
    /// <summary>In window pixels. A mouse that is left alone trembles, or moves when somebody pushes the table.</summary>
    private const float LeastWay = 24;

    /// <summary>Where the mouse lay when the player last used something else.</summary>
    private Vector2? m_Left;

    public bool IsUsed { get; private set; } = true;

    public void Watch(IReadOnlyList<Pointer> pointers, bool isOtherUsed)
    {
        var (isHeld, mouse) = (false, default(Vector2?));
        foreach (var pointer in pointers)
        {
            isHeld |= pointer.IsDown;
            // Outside the window its place isn't known.
            if (pointer is { Id: 0, Position.X: >= 0 }) mouse = pointer.Position;
        }

        if (isHeld) IsUsed = true;
        else if (isOtherUsed) (IsUsed, m_Left) = (false, mouse);
        else if (!IsUsed && mouse is { } place) IsUsed = Vector2.Distance(place, m_Left ??= place) > LeastWay;
    }
}
