using Duneshift.Engine.Interface;
using Duneshift.Game.StartUp;

namespace Duneshift.Game.Menus;

/// <summary>Turns the driver of a profile under the player's hand.</summary>
public sealed class ProfileCharacterMove : Element, IDragHandler
{
    private const float DegreesPerUnit = -0.5f;

    public ProfileCharacterMove() => (Anchor, CatchesPointers) = (Anchor.Fill, true);

    /// <summary>Raised when the player takes hold.</summary>
    public event Action? Turned;

    public float DragThreshold => 2;

    private static GeneralManager? Manager => GeneralManager.Instance;

    public void OnDragStarted(PointerPress press) => Turned?.Invoke();

    public void OnDragged(PointerPress press)
    {
        if (Manager is { } manager) manager.CharacterProfileAngle += press.Move.X * DegreesPerUnit;
    }
}
