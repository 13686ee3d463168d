/*
 * Makes the static suit mesh for the shop. The suit is cast, opened at neck and wrists, and given
 * baked light while still in the modelled pose; then it is bound to a temporary skeleton, whose
 * shoulders are lowered before the result is frozen.
 */
using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Icons;

/// <summary>An empty suit for the shop, with its sleeves hanging down.</summary>
internal static class EmptySuit
{
    /// <summary>Degrees from the pose in which the figure is modelled.</summary>
    private const float ArmsDown = 27;

    public static Mesh Make()
    {
        var shell = CharacterModel.CastSuit();
        var opening = new Finish("opening", Gear.Glove);
        shell.Cut(p => 1.546f - 0.3f * p.Z - p.Y, opening);
        // Cuts the sleeve 5.5 cm before the wrist. The limit at x = 0.4 keeps this plane away from
        // the body, and AddSuit later mirrors the cut to the other sleeve.
        shell.Cut(p => MathF.Max(-0.055f - Vector3.Dot(p - Bones.Wrist, Bones.ForearmWay), 0.4f - p.X), opening);
        shell.Remove(face => face.Finish == opening);
        var suit = new MeshDraft();
        suit.AddSuit(shell);
        new Daylight([suit], _ => false).Bake(suit, 0.35f);

        var skeleton = new Skeleton(new SceneObject("Suit"), default, hasLegs: true, Quaternion.Identity);
        var skin = new Skin(skeleton);
        var mesh = Skin.Join("Suit", default, (suit.Build("Cloth"), skin.Suit));
        var restPoses = skeleton.RestPoses;
        foreach (var (arm, angle) in new[] { (skeleton.Right, -ArmsDown), (skeleton.Left, ArmsDown) })
        {
            arm.Shoulder.LocalRotation = Maths.AngleAxis(angle, Vector3.UnitZ);
            // Nothing here runs the HalfTurn component, so the half joint gets its 13.5 of the 27
            // degrees directly.
            arm.ShoulderHalf.LocalRotation = Maths.AngleAxis(angle / 2, Vector3.UnitZ);
        }

        return skin.Freeze(mesh, restPoses);
    }
}
