using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Content.Modelling.Portraits;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver.Icons;

/// <summary>The icons of the driver's gear, all with the same light and direction. Each is named like its model.</summary>
internal static class GearIcons
{
    private const int Size = 256;
    private const float FieldOfView = 15;

    private static readonly SurfaceLook m_Lining = new(new Vector3(0.012f), 0.95f);
    private static readonly Lazy<Mesh> m_Suit = new(EmptySuit.Make);
    private static readonly Lazy<Mesh> m_Gloves = new(LayOutGloves);

    public static Texture OfHelmet(SceneObject helmet) => Take(helmet.Name, helmet, new Vector3(0, 0.014f, 0.012f), 0.38f, turn: 38);

    public static Texture OfSuit(SceneObject cloth) =>
        Take(cloth.Name, Wear(m_Suit.Value, cloth), new Vector3(0, 1.17f, 0), 0.83f, turn: 20, goesOn: true);

    public static Texture OfGloves(SceneObject cloth) =>
        Take(cloth.Name, Wear(m_Gloves.Value, cloth), new Vector3(0, 0.05f, 0), 0.31f, turn: 12);

    /// <param name="height">The height of the visible area in metres.</param>
    /// <param name="turn">Degrees by which the thing is turned away from the camera.</param>
    private static Texture Take(string name, SceneObject thing, Vector3 middle, float height, float turn, bool goesOn = false)
    {
        var look = Vector3.Transform(Vector3.UnitZ, Maths.Euler(6, 180 + turn, 0));
        var distance = height / 2 / MathF.Tan(FieldOfView / 2 * Maths.ToRadians);
        var portrait = new Portrait(Size, Size, middle - look * distance, middle, FieldOfView) { FadesBelow = goesOn };
        portrait.Draw(thing, (material, _) => SurfaceLook.Of(material) with { Inside = m_Lining });
        return portrait.Develop(name);
    }

    private static SceneObject Wear(Mesh mesh, SceneObject cloth)
    {
        var worn = new SceneObject(cloth.Name);
        worn.Add<MeshRenderer>(renderer => (renderer.Mesh, renderer.Materials) = (mesh, cloth.GetBelow<MeshRenderer>()!.Materials));
        return worn;
    }

    /// <summary>Both gloves side by side, with the fingers up and the backs of the hands to the front.</summary>
    private static Mesh LayOutGloves()
    {
        var draft = new MeshDraft();
        var upright = new Matrix4x4(0, 1, 0, 0, 1, 0, 0, 0, 0, 0, -1, 0, 0, 0, 0, 1);
        var right = upright * Matrix4x4.CreateRotationZ(0.12f) * Matrix4x4.CreateTranslation(-0.074f, 0, 0);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            Gloves.AddSingle(draft, new Finish("glove", Gear.Glove), 3000, right * Matrix4x4.CreateScale(side, 1, 1));
        new Daylight([draft], _ => false).Bake(draft, 0.35f);
        return draft.Build("Gloves");
    }
}
