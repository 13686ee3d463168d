/*
 * Builds the equipment of working cars, lorries and buses out of boxes, tubes, lathes and flat
 * quads, and adds it to the draft that the whole class shares. The public methods are the entry
 * points: AddBoxLoad and AddTank both start with AddFrame and AddHighCab and then build their
 * load, while AddBusDetails works on the bus's own walls through OnFlank. Sizes come from shape
 * and points on the surface from body; z grows towards the front, y upwards, and side is -1 or 1.
 * IsDistant picks coarser or fewer parts. Nothing reads the draft back, so public calls need no
 * particular order. Thin parts lie slightly outside what they cover, because faces in one plane
 * would flicker.
 */
using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>What working vehicles carry.</summary>
internal sealed partial class Fittings
{
    /// <summary>
    /// Underside of a load, in height above the ground. The box, the tank, their signs and the top
    /// of the frame rails are measured from it and move with it, while the lamps, bumper and side
    /// rails in AddFrame have fixed heights of their own.
    /// </summary>
    private const float LoadFloor = 1.05f;

    public void AddTaxiSign()
    {
        var top = body.OnTop(0, shape.RoofPeak);
        // Both boxes begin a little below the roof point, at -0.02 and -0.03, so that the curve of
        // the roof leaves no gap under their edges.
        draft.Box(top + new Vector3(-0.2f, -0.02f, -0.07f), top + new Vector3(0.2f, 0.13f, 0.07f), LitHeadLamp);
        draft.Box(top + new Vector3(-0.22f, -0.03f, -0.09f), top + new Vector3(0.22f, 0.02f, 0.09f), Trim);
    }

    /// <summary>Crates and a canvas bundle in an open bed.</summary>
    public void AddCargo()
    {
        // This is 0.3 above the underside of the cargo, which both boxes subtract again. With
        // BeltFront 1 and BedDepth 0.5 it is 0.82: both start at 0.52, the first ends at 1.02 and
        // the second at 0.9. Their z values are fixed, so the bed has to reach from -2 to -1.3.
        var floor = shape.BeltFront + 0.02f - shape.BedDepth + 0.3f;
        draft.Box(new Vector3(-0.6f, floor - 0.3f, -1.75f), new Vector3(0.05f, floor + 0.2f, -1.3f), Rope);
        // Farther out it would be seen above the wheel.
        var side = shape.ArchDepth - 0.04f;
        draft.Box(new Vector3(side - 0.5f, floor - 0.3f, -2), new Vector3(side, floor + 0.08f, -1.35f), Canvas);
    }

    public void AddLadder()
    {
        var top = shape.Height + 0.09f;
        var (front, back) = (shape.RoofPeak + 0.9f, shape.BackPlace + 0.2f);
        // A single slab with the outline of both rails takes the place of rails, rungs and cross
        // bars.
        if (IsDistant)
        {
            draft.Box(new Vector3(0.03f, top - 0.02f, back), new Vector3(0.47f, top + 0.02f, front), Aluminium);
            return;
        }

        foreach (var x in (ReadOnlySpan<float>)[0.05f, 0.45f]) draft.Tube(0.022f, 5, Aluminium, new Vector3(x, top, front),
            new Vector3(x, top, back));
        // Rungs start 0.15 from the rear end and stop before the front one: a ladder of length 1
        // gets three, at 0.15, 0.49 and 0.83.
        for (var z = back + 0.15f; z < front; z += 0.34f) draft.Tube(0.015f, 4, Aluminium, new Vector3(0.05f, top, z),
            new Vector3(0.45f, top, z));
        // The cross bars start 0.05 below the roof's height and end at top - 0.02. The rails'
        // underside is at top - 0.022, so the bars touch them.
        foreach (var z in (ReadOnlySpan<float>)[front - 0.3f, back + 0.4f])
            draft.Box(new Vector3(-0.75f, shape.Height - 0.05f, z - 0.02f), new Vector3(0.75f, top - 0.02f, z + 0.02f), Trim);
    }

    /// <summary>A box body with the company's dunes on its sides, on a frame with everything that hangs below it.</summary>
    public void AddBoxLoad(float height)
    {
        // The load starts 0.12 behind Rear, which keeps it clear of the deflector that AddHighCab
        // ends 0.06 in front of Rear.
        var (front, back, half) = (body.Rear - 0.12f, body.End + 0.04f, shape.HalfWidth + 0.03f);
        AddFrame(front, back);
        AddHighCab(height);
        draft.Box(new Vector3(-half, LoadFloor, back), new Vector3(half, height, front), WhitePlastic);
        // This skirting and the cap below reach 0.015 and 0.012 beyond the white box, so that
        // their faces don't share a plane with its walls.
        draft.Box(new Vector3(-half - 0.015f, LoadFloor - 0.02f, back - 0.015f),
            new Vector3(half + 0.015f, LoadFloor + 0.1f, front + 0.015f), Trim);
        draft.Box(new Vector3(-half - 0.012f, height - 0.07f, back - 0.012f), new Vector3(half + 0.012f, height + 0.012f, front + 0.012f),
            Aluminium);
        // From afar, less than this would flicker.
        var face = back - (IsDistant ? 0.02f : 0.004f);
        // The four stripes of each board stack up from LoadFloor + 0.16 to LoadFloor + 0.52 and
        // stay below the painted band, which starts at 0.6.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            AddDunes(side, half + 0.006f, front, back);
            // Red and white warning boards for the traffic behind.
            for (var i = 0; i < 4; i++)
                draft.AddFlat(
                    new Vector3(side * (half - 0.3f), LoadFloor + 0.16f + i * 0.09f, face),
                    new Vector3(side * (half - 0.3f), LoadFloor + 0.25f + i * 0.09f, face),
                    new Vector3(side * (half - 0.06f), LoadFloor + 0.25f + i * 0.09f, face),
                    new Vector3(side * (half - 0.06f), LoadFloor + 0.16f + i * 0.09f, face), -Vector3.UnitZ, i % 2 == 0 ? Caliper : Cream);
            if (IsDistant) continue;
            // Corner posts fill the height between the skirting's upper edge and the cap's lower
            // one, so a change to either needs one here.
            foreach (var z in (ReadOnlySpan<float>)[front, back])
                draft.Box(new Vector3(side * half - 0.02f, LoadFloor + 0.1f, z - 0.02f), new Vector3(side * half + 0.02f, height - 0.07f, z + 0.02f),
                    Aluminium);
            draft.Box(new Vector3(side * 0.1f - 0.012f, LoadFloor + 0.12f, back - 0.03f),
                new Vector3(side * 0.1f + 0.012f, height - 0.1f, back), Chrome);
        }

        // The company's sun above its color, for the traffic behind.
        draft.Box(new Vector3(-half, LoadFloor + 0.6f, face + 0.001f), new Vector3(half, LoadFloor + 0.86f, back + 0.01f), Paint);
        // Lies 0.001 farther out than the painted band. It reaches up to LoadFloor + 1.7, so with
        // the cap's 0.07 a height of at least 2.82 is needed to show it whole.
        draft.Disc(new Vector3(-half / 2, LoadFloor + 1.4f, face), -Vector3.UnitZ, 0.3f, IsDistant ? 8 : 14, Yellow);
        // The slit between the doors stands out by 0.008 and the painted band by only 0.003, so
        // the slit divides the band too.
        if (!IsDistant) draft.Box(new Vector3(-0.02f, LoadFloor + 0.1f, back - 0.008f), new Vector3(0.02f, height - 0.07f, back), Gap);
    }

    public void AddTank(float height)
    {
        // The broad belt leaves out 0.9 at either end, so the tank has to be longer than 1.8.
        var (front, back) = (body.Rear - 0.2f, body.End + 0.1f);
        AddFrame(front, back);
        AddHighCab(height);
        // The tank fills the height from LoadFloor to the given one. A height of 3.05 gives radius
        // 1 and middle 2.05; the later scaling makes it reach 1.12 to each side.
        var radius = (height - LoadFloor) / 2;
        var middle = LoadFloor + radius;
        var segments = IsDistant ? 10 : 20;
        // A mesh of its own, because the finished tank is turned, widened and lifted as one. The
        // turn maps the lathe's x to z with the same sign, so back and front can be used as they
        // are. A profile entry holds radius, place and finish; the last has no finish, since no
        // stretch follows it.
        var tank = new MeshDraft();
        // The players see a tank's end for long while they follow it: it gets a rim in the company's color.
        tank.Lathe(segments,
            (0, back - 0.14f, Rim), (radius * 0.3f, back - 0.14f, Rim), (radius * 0.62f, back - 0.09f, Rim),
            (radius * 0.86f, back + 0.01f, Paint), (radius, back + 0.16f, null));
        tank.Lathe(segments, (radius, back + 0.16f, Rim), (radius, front - 0.16f, null));
        // From afar the cab hides it.
        if (!IsDistant) tank.Lathe(segments, (radius, front - 0.16f, Rim), (radius * 0.7f, front + 0.02f, Rim), (0.01f, front + 0.08f, null));
        // A broad belt in the company's color between two narrow ones.
        tank.Lathe(segments, (radius + 0.012f, back + 0.9f, Paint), (radius + 0.012f, front - 0.9f, null));
        if (!IsDistant)
            foreach (var z in (ReadOnlySpan<float>)[front - 0.3f, back + 0.3f])
                tank.Lathe(segments, (radius + 0.012f, z - 0.05f, Trim), (radius + 0.012f, z + 0.05f, null));
        // The lathe turns about x, but a tank lies along z and is wider than high.
        draft.Add(tank, Matrix4x4.CreateRotationY(-MathF.PI / 2) * Matrix4x4.CreateScale(1.12f, 1, 1) * Matrix4x4.CreateTranslation(0,
            middle, 0));
        // The end bulges to back - 0.14, so the ladder and the board are placed from there and not
        // from where the cylinder starts.
        AddTankEnd(back - 0.14f, height);
        if (IsDistant) return;
        // Begins 0.02 below the tank's crown, which is exactly at height, so that it doesn't
        // float.
        draft.Box(new Vector3(-0.2f, height - 0.02f, back + 0.4f), new Vector3(0.2f, height + 0.05f, front - 0.4f), Aluminium);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            draft.Box(
                new Vector3(side * 1.1f - 0.1f, LoadFloor - 0.05f, back + 0.1f),
                new Vector3(side * 1.1f + 0.1f, LoadFloor + 0.05f, front - 0.1f), Trim);
    }

    /// <summary>A ladder to the top and the board that names the load.</summary>
    private void AddTankEnd(float back, float height)
    {
        var (left, low) = (-0.72f, LoadFloor + 0.5f);
        if (IsDistant)
        {
            // One plate of 0.44 by 0.33, the same outline as both halves of the near board
            // together.
            draft.AddFlat(new Vector3(left, low, back - 0.035f), new Vector3(left, low + 0.33f, back - 0.035f),
                new Vector3(left + 0.44f, low + 0.33f, back - 0.035f), new Vector3(left + 0.44f, low, back - 0.035f), -Vector3.UnitZ, Yellow);
            return;
        }

        // Each rail climbs upright to 0.3 below the top, then leans forwards over the tank's
        // shoulder. The rungs below stop at the same height, since they are placed for the upright
        // part only.
        foreach (var x in (ReadOnlySpan<float>)[0.3f, 0.62f])
            draft.Tube(0.02f, 5, Aluminium, new Vector3(x, LoadFloor - 0.05f, back - 0.05f), new Vector3(x, height - 0.3f, back - 0.05f),
                new Vector3(x, height + 0.04f, back + 0.45f));
        for (var y = LoadFloor + 0.15f; y < height - 0.3f; y += 0.28f)
            draft.Tube(0.015f, 4, Aluminium, new Vector3(0.3f, y, back - 0.05f), new Vector3(0.62f, y, back - 0.05f));
        // A dark backing 0.02 larger all round. The yellow halves stand out 0.005 from it, and the
        // 0.04 between them lets it show as the dividing line.
        draft.Box(new Vector3(left - 0.02f, low - 0.02f, back - 0.03f), new Vector3(left + 0.46f, low + 0.35f, back + 0.1f), Trim);
        // A narrower line between its halves would break into flickering dashes.
        foreach (var y in (ReadOnlySpan<float>)[low, low + 0.185f])
            draft.Box(new Vector3(left, y, back - 0.035f), new Vector3(left + 0.44f, y + 0.145f, back), Yellow);
    }

    /// <summary>
    /// The bus line's number and name, glazed doors, a curved band in another color, large mirrors, and air conditioning on the
    /// roof.
    /// </summary>
    public void AddBusDetails()
    {
        // The nose is measured at the height of the sign, so the panel, the writing and the
        // mirrors follow a sloping front.
        var front = body.OnNose(0, shape.Height - 0.3f).Z;
        draft.Box(new Vector3(-0.78f, shape.Height - 0.46f, front - 0.2f), new Vector3(0.78f, shape.Height - 0.16f, front + 0.03f), Gloss);
        // These are fixed places: with 1.1 to each side, the roof has to reach from 3.7 back to
        // -4.3.
        foreach (var z in (ReadOnlySpan<float>)[2.6f, -3.2f])
        {
            draft.Box(new Vector3(-0.8f, shape.Height - 0.06f, z - 1.1f), new Vector3(0.8f, shape.Height + 0.08f, z + 1.1f), Paint);
            if (!IsDistant) draft.Box(new Vector3(-0.6f, shape.Height + 0.08f, z - 0.9f), new Vector3(0.6f, shape.Height + 0.15f, z + 0.9f), Trim);
        }

        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) AddSweep(side);
        // The tail is measured once, at height 1, and the upright grille is set 0.006 behind that
        // point.
        var engine = body.OnTail(0, 1).Z - 0.006f;
        draft.AddFlat(new Vector3(-0.7f, 0.86f, engine), new Vector3(-0.7f, 1.24f, engine), new Vector3(0.7f, 1.24f, engine),
            new Vector3(0.7f, 0.86f, engine), -Vector3.UnitZ, Grille);
        if (IsDistant)
        {
            AddTailLamps();
            return;
        }

        // Stands 0.004 in front of the panel, whose own front is at front + 0.03.
        draft.AddWriting("27 COAST", new Vector3(0, shape.Height - 0.31f, front + 0.034f), -Vector3.UnitX, 0.17f, LitOrange);
        AddHighMirrors(front);
        // Doors are on the side of the pavement. They stand out a little, or the body's crease would show through their top.
        foreach (var z in (ReadOnlySpan<float>)[4.06f, 0.18f])
        {
            AddPanel(1, z, z + 1.02f, 0.42f, 1.2f, Gloss, 0.02f);
            // Two panes of 0.43 in a door of 1.02: they cover 0.05 to 0.48 and 0.54 to 0.97, which
            // leaves a frame of 0.05 outside and 0.06 between them. Their 0.026 puts them 0.006 in
            // front of the door.
            foreach (var wing in (ReadOnlySpan<float>)[z + 0.05f, z + 0.54f]) AddPanel(1, wing, wing + 0.43f, 0.47f, 1.2f, DarkGlass, 0.026f);
        }
    }

    /// <summary>Instead of the body's own, which are lost when a large body has few triangles.</summary>
    private void AddTailLamps()
    {
        // Reduces the lamp's outline to the rectangle between its Min and Max. Its x values are
        // for one side and are mirrored below.
        var ((left, low), (right, high)) = (shape.TailLamp.Min(), shape.TailLamp.Max());
        var back = body.OnTail(0, low).Z - 0.01f;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            draft.AddFlat(new Vector3(side * left, low, back), new Vector3(side * left, high, back), new Vector3(side * right, high, back),
                new Vector3(side * right, low, back), -Vector3.UnitZ, BrakeLight);
    }

    /// <summary>A band that rises along a bus's side towards its tail.</summary>
    private void AddSweep(int side)
    {
        var steps = IsDistant ? 2 : 6;
        for (var i = 0; i < steps; i++)
        {
            var (from, to) = (Edge(i), Edge(i + 1));
            draft.AddFlat(from.Low, from.High, to.High, to.Low, new Vector3(side, 0, 0), WhitePlastic);
        }

        (Vector3 Low, Vector3 High) Edge(int step)
        {
            // The cast avoids an integer division, which would give 0 for each step but the last.
            var share = (float)step / steps;
            // Runs from 2.6 to 0.1 in front of the rear wheel arch, so the band ends just before
            // the opening.
            var z = body.RearAxle + body.ArchRadius + 2.6f - 2.5f * share;
            // The squares keep the band low at first and lift it steeply at the end. It covers 0.5
            // to 0.56 at share 0, 0.575 to 0.71 at 0.5 and 0.8 to 1.16 at 1. Neighbouring pieces
            // compute the same edge and leave no gap.
            var (low, high) = (0.5f + 0.3f * share * share, 0.56f + 0.6f * share * share);
            return (OnFlank(side, z, low), OnFlank(side, z, high));
        }
    }

    /// <summary>
    /// Only the four corners follow the body; between them the panel is flat. Where the flank
    /// bulges, height has to be large enough to keep the body from showing through.
    /// </summary>
    private void AddPanel(int side, float back, float front, float bottom, float top, Finish finish, float height) =>
        draft.AddFlat(
            OnFlank(side, back, bottom, height), OnFlank(side, back, top, height), OnFlank(side, front, top, height),
            OnFlank(side, front, bottom, height), new Vector3(side, 0, 0), finish);

    /// <summary>
    /// Width counts from the middle line to the flank, so multiplying by side gives x directly. The
    /// default height keeps a painted band just clear of the wall.
    /// </summary>
    private Vector3 OnFlank(int side, float z, float y, float height = 0.008f) => new(side * (body.Width(z, y) + height), y, z);

    /// <summary>
    /// Serves both buses and lorries; front is the z of the nose near the roof. The mirror hangs
    /// around HalfWidth + 0.1, so it looks back past the body's side.
    /// </summary>
    private void AddHighMirrors(float front)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var root = new Vector3(side * (shape.HalfWidth - 0.22f), shape.Height - 0.35f, front + 0.05f);
            // The arm begins inside the body, which is narrower at the top and round at its corners.
            draft.Tube(0.025f, 4, Trim, root - new Vector3(side * 0.3f, 0, 0.4f), root + new Vector3(side * 0.26f, 0.02f, 0.2f),
                root + new Vector3(side * 0.32f, -0.2f, 0.25f));
            draft.Box(root + new Vector3(side * 0.32f - 0.11f, -0.6f, 0.19f), root + new Vector3(side * 0.32f + 0.11f, -0.18f, 0.27f), Trim);
        }
    }

    /// <summary>The fittings of a lorry's cab: a wind deflector, a sun visor and mirrors.</summary>
    private void AddHighCab(float height)
    {
        var half = shape.HalfWidth - 0.16f;
        var foot = new Vector3(half, shape.Height - 0.1f, shape.CowlPlace - 0.42f);
        var top = new Vector3(half - 0.05f, height - 0.12f, body.Rear + 0.06f);
        // The bend has 82% of the rise but only 65% of the way back, which makes the deflector
        // steep below and flatter above.
        var bend = new Vector3(half - 0.05f, float.Lerp(foot.Y, top.Y, 0.82f), float.Lerp(top.Z, foot.Z, 0.35f));
        // The normal is the edge's direction turned by a right angle. It points up and forwards as
        // long as low lies in front of high: a rise of 1 over a way back of 1 gives (0, 0.71,
        // 0.71).
        foreach (var (low, high) in new[] { (foot, bend), (bend, top) })
            draft.AddFlat(Left(low), low, high, Left(high), Vector3.Normalize(new Vector3(0, low.Z - high.Z, high.Y - low.Y)), Paint);
        draft.AddFlat(foot, bend, top, foot with { Z = top.Z }, Vector3.UnitX, Paint);
        draft.AddFlat(Left(foot), Left(bend), Left(top), Left(foot) with { Z = top.Z }, -Vector3.UnitX, Paint);
        if (IsDistant) return;
        var brow = body.OnNose(0, shape.Height - 0.3f).Z;
        draft.Box(new Vector3(-half + 0.05f, shape.Height - 0.34f, brow - 0.1f), new Vector3(half - 0.05f, shape.Height - 0.2f, brow + 0.12f),
            Gloss);
        AddHighMirrors(brow);

        static Vector3 Left(Vector3 right) => right with { X = -right.X };
    }

    /// <summary>The company's sign: the sun over two dunes, the nearer one in the company's color.</summary>
    private void AddDunes(int side, float x, float front, float back)
    {
        // The ground is the skirting's upper edge. The sun and both dunes lie in three planes, at
        // x, x + 0.003 and x + 0.006, so the nearer dune covers the other.
        var (ground, length) = (LoadFloor + 0.1f, front - back);
        if (!IsDistant) draft.Disc(new Vector3(side * x, ground + 1.45f, back + length * 0.6f), new Vector3(side, 0, 0), 0.36f, 12, Yellow);
        // Share runs from 0 at the back to 1 at the front. This crest climbs from 0.5 to 1.25, and
        // the next one falls from 1.2 to 0.25, so they cross.
        AddDune(Stitching, 0.003f, share => 0.5f + 0.75f * MathF.Pow(share, 1.6f));
        AddDune(Paint, 0.006f, share => 0.25f + 0.95f * MathF.Pow(1 - share, 2.2f));

        void AddDune(Finish finish, float clearance, Func<float, float> crest)
        {
            var steps = IsDistant ? 2 : 7;
            var outside = side * (x + clearance);
            for (var i = 0; i < steps; i++)
            {
                var (from, to) = ((float)i / steps, (float)(i + 1) / steps);
                // Leaves 0.03 free at both ends, where the corner posts of the box take up 0.02.
                var (a, b) = (back + 0.03f + (length - 0.06f) * from, back + 0.03f + (length - 0.06f) * to);
                draft.AddFlat(new Vector3(outside, ground, a), new Vector3(outside, ground + crest(from), a),
                    new Vector3(outside, ground + crest(to), b), new Vector3(outside, ground, b), new Vector3(side, 0, 0), finish);
            }
        }
    }

    private void AddFrame(float front, float back)
    {
        var (axle, wheel, half) = (body.RearAxle, shape.WheelRadius, shape.HalfWidth - 0.06f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var (x, edge) = (side * 0.42f, side * half);
            var lamp = side * (half - 0.195f);
            // The lamps stand 0.003 behind the near version of the beam that is added last, at
            // back - 0.04.
            draft.AddFlat(
                new Vector3(lamp - 0.165f, 0.75f, back - 0.043f), new Vector3(lamp - 0.165f, 0.87f, back - 0.043f),
                new Vector3(lamp + 0.165f, 0.87f, back - 0.043f), new Vector3(lamp + 0.165f, 0.75f, back - 0.043f), -Vector3.UnitZ, BrakeLight);
            // Rails keep cyclists out.
            draft.Box(new Vector3(edge - 0.02f, 0.45f, axle + body.ArchRadius + 0.2f), new Vector3(edge + 0.02f, 0.81f, front - 0.1f), Aluminium);
            if (IsDistant) continue;
            // The rails run on 0.6 beyond the load's front, so that load and cab seem to share one
            // frame.
            draft.Box(new Vector3(x - 0.05f, 0.72f, back), new Vector3(x + 0.05f, LoadFloor, front + 0.6f), Trim);
            // Holds the bumper.
            draft.Box(new Vector3(x - 0.05f, 0.5f, back + 0.02f), new Vector3(x + 0.05f, 0.72f, back + 0.1f), Trim);
            var guard = side * (half - 0.11f);
            // The wheel stands on the ground, so its top is at twice its radius. The guard starts
            // 0.04 above that.
            draft.Box(
                new Vector3(guard - 0.15f, wheel * 2 + 0.04f, axle - wheel - 0.06f),
                new Vector3(guard + 0.15f, wheel * 2 + 0.07f, axle + wheel + 0.06f), Trim);
            // A marker lamp every 0.8, 0.005 outside the side rail's face at edge + 0.02.
            for (var z = axle + 0.7f; z < front; z += 0.8f)
                draft.AddFlat(new Vector3(edge + side * 0.025f, 0.6f, z), new Vector3(edge + side * 0.025f, 0.66f, z),
                    new Vector3(edge + side * 0.025f, 0.66f, z + 0.1f), new Vector3(edge + side * 0.025f, 0.6f, z + 0.1f),
                    new Vector3(side, 0, 0), LitOrange);
        }

        // A beam from lamp to lamp, with the plate in its middle. From afar it also stands for the dark frame behind it.
        draft.Box(new Vector3(-half, 0.63f, back - (IsDistant ? 0.01f : 0.04f)), new Vector3(half, IsDistant ? LoadFloor : 0.9f, back + 0.08f), Trim);
        draft.Box(new Vector3(-1.15f, 0.42f, back), new Vector3(1.15f, 0.56f, back + 0.08f), Stitching);
    }
}
