/*
 * Builds the arms as one object tree: a skeleton without legs, a grip point in each hand, one
 * skinned mesh of sleeves and gloves, an animator and a nitro button. Build makes the skeleton
 * first, since the skin, the grips and the gestures all refer to it. BuildMesh models in the
 * figure's coordinates and shifts the result to the origin that the skeleton uses. The closing
 * description names the button's objects for the game.
 */
using Duneshift.Content.Driver.Clips;
using Duneshift.Content.Driver.Figure;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Animation;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Driver;

/// <summary>The driver's arms as he sees them, with fists around the steering wheel.</summary>
internal static class ArmsModel
{
    /// <summary>The middle between the shoulders, a little before the chest so that the arms reach every wheel.</summary>
    private static readonly Vector3 m_Origin = new(0, Bones.Shoulder.Y + 0.03f, Bones.Shoulder.Z - 0.13f);

    public static SceneObject Build()
    {
        var arms = new SceneObject("Arms");
        var skeleton = new Skeleton(arms, m_Origin, hasLegs: false, Gloves.FistTurn);
        // The grip is the wrist's offset from the fist turned round, so it leads from the hand to
        // the fist; the left one is mirrored.
        foreach (var (side, grip) in new[] { (skeleton.Right, -Hand.WristOfFist), (skeleton.Left, (-Hand.WristOfFist).Mirrored()) })
            _ = new SceneObject(side.Hand.Name.Replace("Hand", "Grip"), side.Hand) { LocalPosition = grip };

        var skin = new Skin(skeleton);
        skin.Dress("Arms01", BuildMesh(skin));
        arms.Add<Animator>(animator => animator.States = new Gestures(skeleton).States);
        var button = AddNitroButton(arms);
        // The path must match the names that AddNitroButton gives, here Nitro/Cap.
        arms.Describe("Hands", new { nitro = button.Name, nitroButton = $"{button.Name}/Cap" });
        return arms;
    }

    private static Mesh BuildMesh(Skin skin)
    {
        var cloth = new Finish("suit", Gear.Suit);
        var leather = new Finish("glove", Gear.Glove);
        var sleeves = new MeshDraft();
        // The box lies wholly at positive x, so it takes in the arm of one side.
        var sleeve = Shell.Cast(Flesh.Arm, new Vector3(0.08f, 0.95f, -0.14f), new Vector3(0.62f, 1.55f, 0.16f), new Vector3(0.012f), cloth);
        // Reducing before AddSuit applies the limit of 290 to this one sleeve.
        Simplifier.Reduce(sleeve, 290);
        sleeves.AddSuit(sleeve);
        var gloves = new MeshDraft();
        Gloves.AddFists(gloves, leather, 930);
        // The shift must remain the negative of the origin given to the skeleton, or mesh and
        // bones would part.
        return Skin.Join("Arms", -m_Origin,
            (sleeves.Build("Sleeves"), skin.Sleeve),
            (gloves.Build("Gloves"), skin.Glove));
    }

    private static SceneObject AddNitroButton(SceneObject arms)
    {
        var box = new Finish("button box", new Material("NitroBox", "Standard").Set("Color", new Vector4(0.02f, 0.02f, 0.022f, 1)).Set("Roughness", 0.5f));
        var red = new Finish("button cap", new Material("NitroCap", "Standard").Set("Color", new Vector4(0.62f, 0.03f, 0.02f, 1)).Set("Roughness", 0.3f)
            .Set("Glow", new Vector4(0.35f, 0.01f, 0.005f, 1)));
        // The position comes from Gestures, which also supplies the animator's states, so hand and
        // button share one value. The button starts inactive.
        var place = new SceneObject("Nitro", arms) { LocalPosition = Gestures.NitroButton, Active = false };
        var housing = new MeshDraft();
        // The housing's top is at 0, where the cap begins. The cap is an object of its own, so it
        // can move without the housing.
        housing.Box(new Vector3(-0.03f, -0.03f, -0.03f), new Vector3(0.03f, 0, 0.03f), box);
        housing.Place("Box", place);
        var cap = new MeshDraft();
        cap.Box(new Vector3(-0.019f, 0, -0.019f), new Vector3(0.019f, 0.016f, 0.019f), red);
        cap.Place("Cap", place);
        return place;
    }
}
