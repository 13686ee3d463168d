using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>The inner side of the right front door, with an armrest and a pocket.</summary>
internal sealed class DoorCard(CockpitDesign design, CabinSpace space)
{
    /// <param name="limit">Positive where the card ends.</param>
    /// <param name="belowWindow">Distance between the window and the card's upper edge.</param>
    /// <param name="isDetailed">With a thin line, which breaks into dashes when it is seen from outside the car.</param>
    public Shell Make(Solid limit, float back, float front, float belowWindow, int triangles, bool isDetailed)
    {
        var belt = space.Shape.BeltFront;
        // Larger cells would leave a hole where the card is thin.
        var shell = Shell.Cast(
            p => MathF.Max(Form(p, belowWindow), limit(p)), new Vector3(0.4f, 0.28f, back),
            new Vector3(space.Shape.HalfWidth, space.Body.Belt(back) + 0.04f, front), new Vector3(0.022f), design.Pad, isHalf: true);
        shell.Relax(1);
        shell.Cut(p => Abs(p.Y - belt + 0.13f) - 0.022f, design.Band);
        if (isDetailed) shell.Groove(p => FromLine(shell, p), _ => -1, 0.004f, design.Accent);
        shell.Cut(p => p.Y - belt + 0.33f, design.Lower, finish => finish == design.Pad);
        Simplifier.Reduce(shell, triangles);
        return shell;
    }

    private float FromLine(Shell shell, Vector3 p)
    {
        var height = p.Y - space.Shape.BeltFront + 0.108f;
        if (Abs(height) > 0.03f) return height;
        // As wide on steep parts as on flat ones, or it would break into dashes there.
        var rise = Vector3.Normalize(Shell.Slope(shell.Solid, p)).Y;
        return height / Sqrt(MathF.Max(0.05f, 1 - rise * rise));
    }

    private float Form(Vector3 p, float belowWindow)
    {
        // An armrest below the belt, a pocket near the floor.
        var thickness = 0.055f + 0.06f * Blend.Step(0.085f, 0, Abs(p.Y - space.Shape.BeltFront + 0.28f)) + 0.02f * Blend.Step(0.25f, 0, p.Y - 0.3f);
        var card = Blend.Max(space.WithinShell(p, 0.012f), -space.WithinShell(p, thickness), 0.01f);
        // Up to the window, whose lower edge may rise towards the back.
        card = Blend.Max(card, p.Y - space.Body.Belt(p.Z) + belowWindow, 0.02f);
        return MathF.Max(card, MathF.Max(0.45f - p.X, 0.3f - p.Y));
    }
}
