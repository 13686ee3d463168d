/*
 * Builds glove meshes from the solids in Hand and adds them to a caller's MeshDraft. Each hand and
 * cuff takes the same path: the solid is cast to a shell, the shell is reduced to a face budget,
 * and AddGlove places it and maps it onto the glove picture. Only right-hand shells are made;
 * AddPair sets one at the modelled wrist and mirrors it for the left arm, while AddSingle leaves
 * the placing to its caller.
 */
using Duneshift.Content.Modelling;
using Duneshift.Engine;

namespace Duneshift.Content.Driver.Figure;

/// <summary>A pair of gloves at the ends of the modelled arms.</summary>
internal static class Gloves
{
    private const float HandCell = 0.0046f;

    /// <summary>The rotation of the hand at which a fist looks natural on the forearm, with the thumb in front.</summary>
    public static Quaternion FistTurn { get; } =
        Maths.LookRotation(Bones.ForearmWay, Vector3.UnitZ) * Quaternion.Conjugate(Maths.LookRotation(Hand.ForearmOfFist, Vector3.UnitY));

    public static void AddFists(MeshDraft draft, Finish glove, int faces)
    {
        var fist = Shell.Cast(Hand.Fist, new Vector3(-0.07f, -0.12f, -0.14f), new Vector3(0.075f, 0.10f, 0.065f), new Vector3(HandCell), glove);
        // Changes the shell in place, so it has to come before the pair is added.
        Simplifier.Reduce(fist, faces);
        // Matrices apply from left to right: the wrist moves to 0 first, so that the turn pivots
        // on it and not on the middle of the held rim.
        AddPair(draft, fist, Hand.FistDigits, Matrix4x4.CreateTranslation(-Hand.WristOfFist) * Matrix4x4.CreateFromQuaternion(FistTurn));
        // The cuff is modelled along the forearm with its wrist at 0, so it takes the forearm's
        // axes and not the fist's turn.
        AddPair(draft, Cuff(glove, 150), Hand.CuffDigits, AlongForearm);
    }

    public static void AddRelaxed(MeshDraft draft, Finish glove, int faces)
    {
        AddPair(draft, RelaxedHand(glove, faces), Hand.RelaxedDigits, AlongForearm);
        AddPair(draft, Cuff(glove, 260), Hand.CuffDigits, AlongForearm);
    }

    /// <summary>A single right glove, its wrist at 0, the fingers along x.</summary>
    public static void AddSingle(MeshDraft draft, Finish glove, int faces, Matrix4x4 place)
    {
        draft.AddGlove(RelaxedHand(glove, faces), Hand.RelaxedDigits, place);
        // The cuff comes on top of the hand's budget: 3000 faces for the hand give 750 for the
        // cuff.
        draft.AddGlove(Cuff(glove, faces / 4), Hand.CuffDigits, place);
    }

    /// <summary>x along the forearm, y forwards, z towards the body.</summary>
    private static Matrix4x4 AlongForearm
    {
        get
        {
            var x = Bones.ForearmWay;
            // Removing the part of z that lies along x leaves y at a right angle to the forearm.
            var y = Vector3.Normalize(Vector3.UnitZ - x * x.Z);
            var z = Vector3.Cross(x, y);
            if (z.X > 0) z = -z;
            return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        }
    }

    private static Shell RelaxedHand(Finish glove, int faces)
    {
        var hand = Shell.Cast(Hand.Relaxed, new Vector3(-0.07f, -0.06f, -0.05f), new Vector3(0.20f, 0.09f, 0.11f), new Vector3(HandCell), glove);
        Simplifier.Reduce(hand, faces);
        return hand;
    }

    private static Shell Cuff(Finish glove, int faces)
    {
        var cuff = Shell.Cast(Hand.Cuff, new Vector3(-0.11f, -0.07f, -0.07f), new Vector3(0.04f, 0.07f, 0.07f), new Vector3(0.0075f), glove);
        Simplifier.Reduce(cuff, faces);
        return cuff;
    }

    private static void AddPair(MeshDraft draft, Shell right, Digit[] digits, Matrix4x4 turn)
    {
        var place = turn * Matrix4x4.CreateTranslation(Bones.Wrist);
        draft.AddGlove(right, digits, place);
        // The mirror comes last, after the move to the wrist, so it flips the position too and the
        // copy lands on the left arm at negative x.
        draft.AddGlove(right, digits, place * Matrix4x4.CreateScale(-1, 1, 1));
    }
}
