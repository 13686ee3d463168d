using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Game.Vehicles;

/// <summary>The doors of the outside model. The reported state is that of the left one, if there is one.</summary>
public sealed partial class GameCar
{
    /// <summary>The places at which the player opens the doors and gets in.</summary>
    public List<SceneObject> DoorHandles = [];
    public SceneObject? EnterInsideHandle;

    private const float DoorSeconds = 1.1f;
    private const float OpenTolerance = 5;

    /// <summary>When the closing sound plays: the door looks shut by then, though its tween still runs.</summary>
    private const float SecondsToLatch = 0.9f;

    private Tween? m_DoorCloseTween;

    public bool IsDoorsOpening { get; private set; }

    public bool IsDoorsClosing { get; private set; }

    /// <summary>Whether the doors are open or opening. Decides which labels the car shows and what a tap there does.</summary>
    public bool IsInviting => IsDoorsOpening || (IsDoorsOpen() && !IsDoorsClosing);

    public bool IsDoorsOpen() =>
        LeftDoor.OrNone() is { } left ? IsOpen(left, LeftDoorOpenAngle)
        : RightDoor.OrNone() is { } right && IsOpen(right, RightDoorOpenAngle);

    public void ToggleDoors()
    {
        if (IsInviting) CloseDoors();
        else OpenDoors();
    }

    public void OpenDoors()
    {
        if (!IsInviting && (LeftDoor.Exists() || RightDoor.Exists())) SoundManager.Instance.Play(MenuSound.DoorOpen);
        m_DoorCloseTween?.Kill();
        IsDoorsClosing = false;
        if (LeftDoor.OrNone() is { } left)
        {
            IsDoorsOpening = true;
            Turn(left, LeftDoorOpenAngle).OnCompleted(() => IsDoorsOpening = false);
        }

        if (RightDoor.OrNone() is { } right) Turn(right, RightDoorOpenAngle);
    }

    public void CloseDoors()
    {
        if (IsInviting) Timers.After(SecondsToLatch, Latch, this);
        IsDoorsOpening = false;
        if (LeftDoor.OrNone() is { } left)
        {
            IsDoorsClosing = true;
            m_DoorCloseTween = Turn(left, Vector3.Zero).OnCompleted(() => IsDoorsClosing = false);
        }

        if (RightDoor.OrNone() is { } right) Turn(right, Vector3.Zero);
    }

    private void Latch()
    {
        if (!IsInviting) SoundManager.Instance.Play(MenuSound.DoorClose);
    }

    private static bool IsOpen(SceneObject door, Vector3 openAngle)
    {
        var angle = door.LocalEuler;
        return new Vector3(
            Maths.DeltaAngle(angle.X, openAngle.X), Maths.DeltaAngle(angle.Y, openAngle.Y), Maths.DeltaAngle(angle.Z, openAngle.Z))
            .Length() < OpenTolerance;
    }

    private static Tween Turn(SceneObject door, Vector3 angle) =>
        door.TurnLocalTo(Maths.Euler(angle), DoorSeconds).With(Ease.OutCubic);
}
