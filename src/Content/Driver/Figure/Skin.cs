using Duneshift.Content.Modelling;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Figure;

/// <summary>Assigns joints and weights to the vertices of a mesh.</summary>
internal sealed class Skin(Skeleton skeleton)
{
    /// <summary>Attaches a mesh to the skeleton, with materials that the game replaces with those of the driver's gear.</summary>
    public SceneObject Dress(string name, Mesh mesh)
    {
        var dressed = new SceneObject(name, skeleton.Root);
        dressed.Add<SkinRenderer>(renderer =>
        {
            renderer.Mesh = mesh;
            renderer.Materials = [Gear.Suit, Gear.Glove];
            renderer.Joints = skeleton.Joints;
            renderer.RestPoses = skeleton.RestPoses;
        });
        return dressed;
    }

    /// <summary>
    /// Joins several meshes, each with a function for the joints of its vertices. The offset moves them to the model's origin.
    /// </summary>
    public static Mesh Join(string name, Vector3 offset, params (Mesh Mesh, Func<Vector3, Follow> Follow)[] pieces)
    {
        var follows = pieces.SelectMany(piece => piece.Mesh.Positions.Select(piece.Follow)).ToArray();
        var firsts = pieces.Select((_, i) => pieces.Take(i).Sum(piece => piece.Mesh.Positions.Length)).ToArray();
        var indices = pieces.SelectMany((piece, i) => piece.Mesh.Indices.Select(index => index + (uint)firsts[i])).ToArray();
        var starts = pieces.Select((_, i) => pieces.Take(i).Sum(piece => piece.Mesh.Indices.Length)).ToArray();
        return new Mesh
        {
            Name = name,
            Positions = [.. pieces.SelectMany(piece => piece.Mesh.Positions).Select(place => place + offset)],
            Normals = [.. pieces.SelectMany(piece => piece.Mesh.Normals)],
            TextureCoordinates = [.. pieces.SelectMany(piece => piece.Mesh.TextureCoordinates!)],
            Colors = [.. pieces.SelectMany(piece => piece.Mesh.Colors!)],
            Joints = [.. follows.Select(follow => follow.Joints)],
            JointShares = [.. follows.Select(follow => follow.Shares)],
            Indices = indices,
            Parts = [.. pieces.SelectMany((piece, i) => piece.Mesh.Parts.Select(part => part with { Start = part.Start + starts[i] }))],
        };
    }

    /// <summary>A static mesh in the present pose. The rest poses must be from before the joints turned.</summary>
    public Mesh Freeze(Mesh mesh, Matrix4x4[] restPoses)
    {
        var ways = skeleton.Joints.Select((joint, i) => restPoses[i] * joint.World).ToArray();
        var turns = mesh.Joints!.Select((joints, corner) =>
        {
            var way = new Matrix4x4();
            for (var i = 0; i < 4; i++) way += ways[joints >> (8 * i) & 255] * mesh.JointShares![corner][i];
            return way;
        }).ToArray();
        return new Mesh
        {
            Name = mesh.Name,
            Positions = [.. mesh.Positions.Select((place, i) => Vector3.Transform(place, turns[i]))],
            Normals = [.. mesh.Normals.Select((normal, i) => Vector3.Normalize(Vector3.TransformNormal(normal, turns[i])))],
            TextureCoordinates = mesh.TextureCoordinates,
            Colors = mesh.Colors,
            Indices = mesh.Indices,
            Parts = mesh.Parts,
        };
    }

    /// <summary>Joints for the sleeve, from the shoulder to the wrist.</summary>
    public Follow Sleeve(Vector3 place)
    {
        var side = SideOf(place);
        var p = place with { X = MathF.Abs(place.X) };
        var elbow = Blend.Step(-0.055f, 0.055f, Vector3.Dot(p - Bones.Elbow, Vector3.Normalize(Bones.UpperArmWay + Bones.ForearmWay)));
        if (elbow > 0) return Between(side.Shoulder, side.ElbowHalf, side.Elbow, elbow);
        var shoulder = Blend.Step(-0.075f, 0.075f, Vector3.Dot(p - Bones.Shoulder, Bones.UpperArmWay));
        return Between(skeleton.Waist, side.ShoulderHalf, side.Shoulder, shoulder);
    }

    /// <summary>Joints for the glove, whose cuff covers the end of the sleeve.</summary>
    public Follow Glove(Vector3 place)
    {
        var side = SideOf(place);
        var p = place with { X = MathF.Abs(place.X) };
        var hand = Blend.Step(-0.03f, 0.02f, Vector3.Dot(p - Bones.Wrist, Bones.ForearmWay));
        return Between(side.Elbow, side.HandHalf, side.Hand, hand);
    }

    /// <summary>Joints for any part of the whole figure's suit.</summary>
    public Follow Suit(Vector3 place)
    {
        var p = place with { X = MathF.Abs(place.X) };
        float torso = Flesh.Torso(p), arm = Flesh.Arm(p);
        var along = Vector3.Dot(p - Bones.Shoulder, Bones.UpperArmWay);
        var inArm = Blend.Step(-0.075f, 0.075f, along) * Blend.Step(-0.055f, 0.045f, torso - arm);
        if (along > 0.16f && arm < torso - 0.05f) inArm = 1;
        var side = SideOf(place);
        if (inArm >= 1) return Sleeve(place);
        if (inArm > 0) return Between(skeleton.Waist, side.ShoulderHalf, side.Shoulder, inArm);

        var neck = 0.6f * Blend.Step(1.49f, 1.60f, p.Y);
        if (neck > 0) return new Follow((Index(skeleton.Waist), 1 - neck), (Index(skeleton.Neck), neck));
        if (p.Y < 0.32f) return Between(side.Knee!, side.FootHalf!, side.Foot!, Blend.Step(0.155f, 0.095f, p.Y));
        if (p.Y < 0.70f) return Between(side.Hip!, side.KneeHalf!, side.Knee!, Blend.Step(0.055f, -0.055f, p.Y - Bones.Knee.Y));
        var hip = Blend.Step(0.97f, 0.83f, p.Y + 0.35f * MathF.Max(0, p.X - 0.09f)) * Blend.Step(-0.005f, 0.045f, p.X);
        if (hip > 0) return Between(skeleton.Hips, side.HipHalf!, side.Hip!, hip);
        var waist = Blend.Step(0.97f, 1.24f, p.Y);
        return new Follow((Index(skeleton.Hips), 1 - waist), (Index(skeleton.Waist), waist));
    }

    private Skeleton.Side SideOf(Vector3 place) => place.X < 0 ? skeleton.Left : skeleton.Right;

    private int Index(SceneObject joint) => skeleton.IndexOf(joint);

    /// <summary>Blends from one joint over the half-turned one to the next, so that bent skin keeps its volume.</summary>
    private Follow Between(SceneObject from, SceneObject half, SceneObject to, float share) =>
        new((Index(from), MathF.Max(0, 1 - 2 * share)), (Index(half), 1 - MathF.Abs(2 * share - 1)), (Index(to), MathF.Max(0, 2 * share - 1)));
}
