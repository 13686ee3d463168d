using Duneshift.Engine.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>Lets the player turn the driver on the profile by dragging.</summary>
public sealed class ProfileCharacterMove : Element, IDragHandler
{
    private const float DegreesPerUnit = -0.5f;

    public ProfileCharacterMove() => (Anchor, CatchesPointers) = (Anchor.Fill, true);

    /// <summary>Raised when the player begins to drag.</summary>
    public event Action? Turned;

    public float DragThreshold => 2;

    private static GeneralManager? Manager => GeneralManager.Instance;

    public void OnDragStarted(PointerPress press) => Turned?.Invoke();

    public void OnDragged(PointerPress press)
    {
        if (Manager is { } manager) manager.CharacterProfileAngle += press.Move.X * DegreesPerUnit;
    }
}
