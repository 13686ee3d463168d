using Duneshift.Content.Cars;
using Duneshift.Content.Driver.Clips;
using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>The driver from head to foot, without his helmet.</summary>
internal static class CharacterModel
{
    private const float Cell = 0.0165f;

    public static SceneObject Build()
    {
        var figure = new SceneObject("Character");
        var skeleton = new Skeleton(figure, default, hasLegs: true, Quaternion.Identity);
        var skin = new Skin(skeleton);
        var body = skin.Dress("Body", BuildMesh(skin));
        SoftShadow.Add("Shadow", figure, 0.05f, 0.04f, -0.02f, Standing());
        figure.Add<Animator>(animator => animator.States = new Poses(skeleton).States);
        figure.Describe("Character", new { Renderer = body.Name, Animator = "", HelmetParent = "Hips/Waist/Neck/Head" });
        return figure;
    }

    /// <summary>The right half of the suit in full detail.</summary>
    public static Shell CastSuit()
    {
        var shell = Shell.Cast(Flesh.Body, new Vector3(0, -0.03f, -0.20f), new Vector3(0.66f, 1.66f, 0.26f), new Vector3(Cell),
            new Finish("suit", Gear.Suit), isHalf: true);
        shell.Relax(2);
        shell.RefineBends(24, Cell * 0.55f, 1);
        shell.RefreshNormals();
        return shell;
    }

    /// <summary>
    /// The figure as an obstacle to light, for the shadow on the floor. His feet move from pose to pose, so that their prints would be
    /// seen beside them: a board above them all gives the floor the same soft shade.
    /// </summary>
    private static Daylight Standing()
    {
        var figure = new MeshDraft();
        var cloth = new Finish("suit", Gear.Suit);
        figure.Box(new Vector3(-0.22f, 0.15f, -0.1f), new Vector3(0.22f, 0.2f, 0.2f), cloth);
        figure.Box(new Vector3(-0.18f, 0.2f, -0.09f), new Vector3(0.18f, 1.7f, 0.09f), cloth);
        return new Daylight([figure], _ => false);
    }

    private static Mesh BuildMesh(Skin skin)
    {
        var shell = CastSuit();
        Simplifier.Reduce(shell, 3000);
        var suit = new MeshDraft();
        suit.AddSuit(shell);
        var gloves = new MeshDraft();
        Gloves.AddRelaxed(gloves, new Finish("glove", Gear.Glove), 900);
        // Include a head, since the helmet's shadow falls on the neck.
        var head = new MeshDraft();
        head.Box(new Vector3(-0.11f, 1.58f, -0.13f), new Vector3(0.11f, 1.80f, 0.14f), new Finish("head", Gear.Suit));
        var light = new Daylight([suit, gloves, head], _ => false);
        light.Bake(suit, 0.3f);
        light.Bake(gloves, 0.3f);
        return Skin.Join("Body", default, (suit.Build("Suit"), skin.Suit), (gloves.Build("Gloves"), skin.Glove));
    }
}
