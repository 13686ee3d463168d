/*
 * Describes the suited body as a distance function: negative inside, positive outside, so that a
 * mesh can be cast where it is zero. Body joins Torso, Leg, Arm and Boot, each made of simple
 * solids merged with a blending width. Folds are sine waves added to the distance, which push the
 * surface in and out by a few millimetres, and a fading factor keeps them near the places that
 * bend. The limbs follow the positions in Bones, so moving a joint there reshapes them, while the
 * torso and boot have fixed numbers.
 */
using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Driver.Figure;

/// <summary>The driver's body in his suit as solids, with folds where it bends: the right half and the middle.</summary>
internal static class Flesh
{
    public static float Body(Vector3 p)
    {
        var body = Blend.Min(Torso(p), Leg(p), 0.035f);
        // The boot gets a width of only 4 mm, so that its edge stays visible against the trouser
        // leg, while the arm flows into the shoulder over 45 mm.
        return Blend.Min(Blend.Min(body, Arm(p), 0.045f), Boot(p), 0.004f);
    }

    public static float Torso(Vector3 p)
    {
        var chest = Shapes.Ellipsoid(p - new Vector3(0, 1.305f, 0.004f), new Vector3(0.176f, 0.185f, 0.122f));
        var girdle = Shapes.Rod(p, new Vector3(0, 1.410f, -0.022f), new Vector3(0.140f, 1.412f, -0.018f), 0.080f, 0.064f);
        var waist = Shapes.Ellipsoid(p - new Vector3(0, 1.12f, 0.004f), new Vector3(0.157f, 0.18f, 0.124f));
        var hips = Shapes.Ellipsoid(p - new Vector3(0, 0.975f, -0.006f), new Vector3(0.170f, 0.125f, 0.124f));
        var collarbone = Shapes.Rod(p, new Vector3(0.030f, 1.500f, -0.028f), new Vector3(0.150f, 1.452f, -0.024f), 0.047f, 0.046f);
        var breast = Shapes.Ellipsoid(p - new Vector3(0.070f, 1.365f, 0.048f), new Vector3(0.095f, 0.080f, 0.050f));
        var trunk = Blend.Min(Blend.Min(Blend.Min(chest, girdle, 0.06f), waist, 0.06f), hips, 0.06f);
        trunk = Blend.Min(Blend.Min(trunk, collarbone, 0.05f), breast, 0.05f);
        // The folds run around the waist about 8.5 cm apart (2π / 74) and slant with X, more so in
        // front.
        trunk += 0.0056f * Sin(p.Y * 74 + p.X * 16 * (p.Z > 0 ? 1 : 0.5f) + 1) * Bump(p.Y - 1.115f, 0.055f);

        var ring = Sqrt((p.Z + 0.012f) * (p.Z + 0.012f) + p.X * p.X);
        // The collar is where two shapes overlap: a tube around the neck with radii from 4.8 to
        // 7.6 cm, and a band 6 cm high. The Z term tilts the band, so that it sits lower in front:
        // its middle is at 1.494 for Z = 0.06.
        var collar = Blend.Max(Abs(ring - 0.062f) - 0.014f, Abs(p.Y - 1.512f + 0.30f * p.Z) - 0.030f, 0.010f);
        var neck = Shapes.Rod(p, new Vector3(0, 1.44f, -0.015f), new Vector3(0, 1.62f, 0), 0.058f, 0.054f);
        return Blend.Min(Blend.Min(trunk, collar, 0.014f), neck, 0.008f);
    }

    public static float Arm(Vector3 p)
    {
        var (shoulder, elbow, wrist) = (Bones.Shoulder, Bones.Elbow, Bones.Wrist);
        var (upper, fore) = (Bones.UpperArmWay, Bones.ForearmWay);
        var arm = Blend.Min(
            Shapes.Rod(p, shoulder + new Vector3(-0.008f, -0.004f, 0), shoulder + upper * 0.13f, 0.063f, 0.058f),
            Shapes.Rod(p, shoulder + upper * 0.10f, elbow, 0.057f, 0.049f), 0.03f);
        arm = Blend.Min(arm, Shapes.Rod(p, elbow, elbow + fore * 0.10f, 0.051f, 0.052f), 0.02f);
        // The sleeve's last rod stops 5 cm before the wrist.
        arm = Blend.Min(arm, Shapes.Rod(p, elbow + fore * 0.08f, wrist - fore * 0.050f, 0.052f, 0.0405f), 0.02f);

        var alongUpper = Vector3.Dot(p - shoulder, upper);
        var alongFore = Vector3.Dot(p - elbow, fore);
        // The angle around the forearm. Its sine shifts the folds below, so that they wander
        // instead of forming perfect rings.
        var round = Atan2(p.Z - elbow.Z, Vector3.Dot(p - elbow, Vector3.Cross(Vector3.UnitZ, fore)));
        arm += 0.0034f * Sin(alongUpper * 88 + 1.6f * Sin(round + 0.4f) + 1) * Bump(alongUpper - Bones.UpperArm, 0.085f);
        // These folds swell from 0.12 to 0.2 along the forearm, where the sleeve's rod ends, and
        // fade out by 0.27.
        arm += 0.0022f * Sin(alongFore * 105 - 1.3f * Sin(round)) * Blend.Step(0.12f, 0.2f, alongFore) * Blend.Step(0.27f, 0.2f, alongFore);
        return arm + 0.0030f * Sin(alongUpper * 60 + round * 1.5f) * Bump(alongUpper - 0.09f, 0.05f) * (p.Y < shoulder.Y ? 1 : 0.3f);
    }

    public static float Leg(Vector3 p)
    {
        var (hip, knee, ankle) = (Bones.Hip, Bones.Knee, Bones.Ankle);
        var leg = Blend.Min(
            Shapes.Rod(p, hip + new Vector3(-0.002f, -0.02f, -0.004f), Vector3.Lerp(hip, knee, 0.55f) + new Vector3(0, 0, 0.010f), 0.096f, 0.083f),
            Shapes.Rod(p, Vector3.Lerp(hip, knee, 0.5f) + new Vector3(0, 0, 0.008f), knee + new Vector3(0, 0, 0.006f), 0.083f, 0.064f), 0.04f);
        // Ends 10 cm above the ankle, at a height of 0.195, inside the boot's shaft, which goes up
        // to 0.21.
        leg = Blend.Min(leg, Shapes.Rod(p, knee, ankle + new Vector3(0, 0.10f, 0), 0.062f, 0.052f), 0.03f);
        leg = Blend.Min(leg, Shapes.Ellipsoid(p - new Vector3(0.118f, 0.355f, -0.030f), new Vector3(0.055f, 0.13f, 0.056f)), 0.04f);
        leg = Blend.Min(leg, Shapes.Ellipsoid(p - new Vector3(0.078f, 0.915f, -0.062f), new Vector3(0.080f, 0.095f, 0.078f)), 0.06f);

        var round = Atan2(p.Z, p.X - 0.115f);
        // Creases at the knee, less than half as deep in front as in the hollow behind it.
        leg += 0.0045f * Sin(p.Y * 82 + 1.7f * Sin(round + 0.6f)) * Bump(p.Y - 0.50f, 0.085f) * (p.Z < 0 ? 1 : 0.45f);
        leg += 0.0050f * Sin(p.Y * 120 + 1.8f * Sin(round + 1.2f)) * Blend.Step(0.34f, 0.21f, p.Y);
        return leg + 0.0056f * Sin((p.Y + p.X * 0.9f) * 70) * Bump(p.Y - 0.84f, 0.05f) * Blend.Step(-0.02f, 0.07f, p.Z);
    }

    private static float Boot(Vector3 p)
    {
        var foot = Blend.Min(
            Shapes.Rod(p, new Vector3(0.122f, 0.047f, -0.060f), new Vector3(0.140f, 0.042f, 0.10f), 0.043f, 0.043f),
            Shapes.Rod(p, new Vector3(0.138f, 0.042f, 0.08f), new Vector3(0.146f, 0.033f, 0.165f), 0.043f, 0.031f), 0.03f);
        foot = Blend.Min(foot, Shapes.Rod(p, new Vector3(0.122f, 0.06f, -0.045f), new Vector3(0.122f, 0.21f, -0.024f), 0.047f, 0.049f), 0.045f);
        foot = Blend.Min(foot, Shapes.Rod(p, new Vector3(0.124f, 0.11f, -0.01f), new Vector3(0.138f, 0.055f, 0.09f), 0.042f, 0.036f), 0.03f);
        // Cuts off what would lie below the floor at Y = 0, with a rounded edge.
        foot = Blend.Max(foot, -p.Y, 0.012f);
        // Narrows the sole by up to 1 cm towards the back, from Z = 0.03 to -0.05.
        var heel = 0.010f * Blend.Step(0, -0.08f, p.Z - 0.03f);
        return Blend.Min(foot, Shapes.Box(p - new Vector3(0.135f, 0.012f, 0.050f), new Vector3(0.046f - heel, 0.013f, 0.143f), 0.012f), 0.006f);
    }

    /// <summary>
    /// 1 at the centre, 0.37 at one width from it and about 0.02 at two, so folds die out softly.
    /// The width must not be 0.
    /// </summary>
    private static float Bump(float distance, float width) => Exp(-distance * distance / (width * width));
}
