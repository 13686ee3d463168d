using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Chases a car within a band of heights and looks the way the car does.</summary>
public sealed class CarCamera : Component
{
    public SceneObject? Target;

    /// <summary>Horizontal metres behind the target.</summary>
    public float Distance;

    public float Height;
    public float HeightDamping = 2;
    public float RotationDamping = 3;
    public float MinHeight = 1.14f;
    public float MaxHeight = 1.34f;

    protected override void OnLateFrame()
    {
        if (!Target.Exists()) return;
        var place = Chase.Place(Object, Target, Distance, Height, HeightDamping, RotationDamping);
        place.Y = Math.Clamp(place.Y, Target.Position.Y + MinHeight, Target.Position.Y + MaxHeight);
        Object.SetPlace(place, Target.Rotation);
    }
}
