using Duneshift.Engine.Animation;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Driver;

/// <summary>One arm of the driver, from the shoulder to the object in the fist.</summary>
internal sealed class Arm(SceneObject shoulder, SceneObject elbow, SceneObject hand, SceneObject grip)
{
    private readonly Limb m_Limb = new(shoulder, elbow, hand);

    /// <summary>Finds the joints of a side by their names; null if the model has no such arm.</summary>
    public static Arm? Below(SceneObject arms, string side) =>
        arms.FindDeep($"Shoulder{side}") is { } shoulder && arms.FindDeep($"Elbow{side}") is { } elbow
        && arms.FindDeep($"Hand{side}") is { } hand && arms.FindDeep($"Grip{side}") is { } grip
            ? new Arm(shoulder, elbow, hand, grip)
            : null;

    /// <summary>Moves the fist to an object, whose transform says where and how it is held.</summary>
    public void Hold(SceneObject? thing, SceneObject? elbow, float weight)
    {
        if (thing == null) return;
        var turn = thing.Rotation * Quaternion.Conjugate(grip.LocalRotation);
        var wrist = thing.Position - Vector3.Transform(grip.LocalPosition, turn);
        m_Limb.Reach(wrist, turn, elbow?.Position ?? wrist - Vector3.UnitY, weight);
    }
}
