/*
 * Builds the add-on parts of a car, among them pipes, wings, racks, lamps and blades, and writes
 * them into the one draft given to the constructor. A method takes lengths and places from shape,
 * asks body for points on the finished surface, and adds geometry that starts slightly inside that
 * surface so no gap shows. Parts for both sides are built for one side and mirrored by a factor of
 * -1 or 1. Wing and scoop are described as solids and go through AddSymmetric, and lamps on racks
 * and roll bars go through AddSpotLamp. IsDistant and IsDetailed are set at creation and steer how
 * fine the parts get.
 */
using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>What is bolted onto a body: from exhausts to roof racks.</summary>
internal sealed partial class Fittings(MeshDraft draft, BodyShape shape, Bodywork body)
{
    /// <summary>Leaves out details that can't be seen from a distance.</summary>
    public bool IsDistant { get; init; }

    /// <summary>For a car that can be walked round.</summary>
    public bool IsDetailed { get; init; }

    /// <summary>Round pipes below the tail, mirrored to the other side.</summary>
    public void AddExhausts(float radius, params ReadOnlySpan<float> places)
    {
        // Each place gives a pair, so it is a distance from the middle line.
        foreach (var x in places)
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The tail's z is taken at Floor + 0.16 while the pipe sits at Floor + 0.13. The next
            // step moves the mouth 0.03 out behind the tail.
            var mouth = body.OnTail(x, shape.Floor + 0.16f) with { Y = shape.Floor + 0.13f };
            mouth = new Vector3(x * side, mouth.Y, mouth.Z - 0.03f);
            draft.Tube(radius, 12, Chrome, mouth, mouth + new Vector3(0, 0, 0.2f));
            // The dark disc sits 0.025 inside the mouth and the narrower inner wall leads from it
            // to the edge, so the pipe looks hollow without being built through.
            draft.Disc(mouth + new Vector3(0, 0, 0.025f), -Vector3.UnitZ, radius * 0.98f, 12, Liner);
            draft.Tube(-radius * 0.9f, 12, DarkRim, mouth + new Vector3(0, 0, 0.025f), mouth);
        }
    }

    /// <summary>Exhaust pipes that end below the doors.</summary>
    public void AddSideExhausts()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var z = body.RearAxle + body.ArchRadius + 0.12f;
            // The width is measured only at the rear end, and the pipe runs straight forwards from
            // there, 0.01 inside the sill's surface.
            var x = (body.Width(z, shape.Floor + 0.1f) - 0.01f) * side;
            draft.Tube(0.042f, 10, Chrome, new Vector3(x, shape.Floor + 0.05f, z),
                new Vector3(x, shape.Floor + 0.05f, body.FrontAxle - body.ArchRadius - 0.15f));
            draft.Disc(new Vector3(x, shape.Floor + 0.05f, z), -Vector3.UnitZ, 0.036f, 10, Liner);
        }
    }

    /// <summary>Carries the roof on beyond the rear window.</summary>
    public void AddRoofSpoiler(float length, Finish finish)
    {
        const int steps = 12;
        const float thickness = 0.018f;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < steps; i++)
            {
                // Each piece spans two neighbouring steps. Both pieces at a step get the same
                // points from At, so the strip stays closed.
                var ((root, edge), (nextRoot, nextEdge)) = (At(i), At(i + 1));
                var down = new Vector3(0, -thickness, 0);
                // The upper side takes its normals from the vertices, so its shading passes
                // smoothly from the roof to the edge. The underside and the rear edge below are
                // flat.
                draft.Add(root, nextRoot, nextEdge, edge, finish);
                draft.AddFlat(root.Position + down, nextRoot.Position + down, nextEdge.Position + down, edge.Position + down,
                    -Vector3.UnitY, finish);
                draft.AddFlat(edge.Position, nextEdge.Position, nextEdge.Position + down, edge.Position + down, -Vector3.UnitZ, finish);

                (Vertex Root, Vertex Edge) At(int step)
                {
                    // Steps go from the middle line at 0 to 0.66 of the half width at 12. The
                    // product is a float before the division, so nothing is cut off.
                    var roof = body.OnTop(shape.HalfWidth * 0.66f * step / steps, shape.BackPlace + 0.37f);
                    // Its ends merge into the roof.
                    var reach = length * Blend.Step(steps, steps - 4, step);
                    var flip = new Vector3(side, 1, 1);
                    // The normal is mirrored with the point, or one side would be lit from the
                    // wrong direction. The edge drops by 0.06 of its reach: 0.018 for a reach of
                    // 0.3.
                    return (new Vertex(roof * flip, body.Normal(roof) * flip),
                        new Vertex((roof - new Vector3(0, reach * 0.06f, reach)) * flip, Vector3.UnitY));
                }
            }
    }

    /// <summary>A wing on two struts above the tail.</summary>
    public void AddWing(float height, float depth, float halfWidth, Finish finish)
    {
        // Struts and blade take their height from this one point of the tail, 0.3 from the middle.
        var deck = body.OnTop(0.3f, body.Rear + 0.35f);
        var middle = new Vector3(0, deck.Y + height, body.Rear + 0.2f);
        AddSymmetric(
            p =>
            {
                var (y, z) = (p.Y - middle.Y, p.Z - middle.Z);
                // Adding z * 0.07 tilts the blade so that its rear edge is higher. Half its
                // thickness is 0.025 at z = 0.05 and shrinks by 0.06 per unit to both sides: at
                // depth 0.3 it is 0.019 in front and 0.013 behind. It would reach zero at a depth
                // of about 0.73, so depth has to stay well below that.
                return Shapes.Box(new Vector3(p.X, y + z * 0.07f, z),
                    new Vector3(halfWidth, 0.025f - 0.06f * MathF.Abs(z - 0.05f), depth / 2), 0.008f);
            },
            new Vector3(halfWidth + 0.04f, middle.Y - 0.1f, middle.Z - depth), new Vector3(0, middle.Y + 0.1f, middle.Z + depth), 0.018f,
            finish, 260);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The foot is sunk by 0.04, because the tail may be lower at the strut than at the
            // point measured.
            var foot = deck with { X = side * halfWidth * 0.55f, Y = deck.Y - 0.04f };
            draft.Box(foot + new Vector3(-0.008f, 0, -0.05f), new Vector3(foot.X + 0.008f, middle.Y, foot.Z + 0.06f), Carbon);
            var end = new Vector3(side * halfWidth, middle.Y, middle.Z);
            draft.Box(end + new Vector3(-0.006f, -0.09f, -depth * 0.55f), end + new Vector3(0.006f, 0.06f, depth * 0.55f), finish);
        }
    }

    public void AddRoofRails(Finish finish)
    {
        var (front, back) = (shape.CowlPlace - 1.25f, shape.BackPlace + 0.45f);
        var steps = IsDistant ? 3 : 7;
        // The first and last points dip 0.01 into the roof and those between rise 0.035 above it,
        // so one tube forms both the rail and its feet. From afar the four points left still do
        // that.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            draft.Tube(0.014f, IsDistant ? 3 : 6, finish, [.. Enumerable.Range(0, steps + 1).Select(i =>
            {
                var place = body.OnTop(shape.HalfWidth * 0.6f, front + (back - front) * i / steps);
                return new Vector3(place.X * side, place.Y + (i == 0 || i == steps ? -0.01f : 0.035f), place.Z);
            })]);
    }

    /// <summary>A basket on the roof with lamps at its front.</summary>
    public void AddRoofRack(int lamps)
    {
        var (front, back) = (shape.CowlPlace - 1.2f, shape.BackPlace + 0.4f);
        var height = shape.Height + 0.06f;
        var half = shape.HalfWidth * 0.64f;
        // Two hoops, 0.09 apart. The first corner is repeated at the end to close each of them.
        foreach (var y in (ReadOnlySpan<float>)[height, height + 0.09f])
            draft.Tube(0.012f, 6, Trim,
                new Vector3(-half, y, front), new Vector3(half, y, front), new Vector3(half, y, back), new Vector3(-half, y, back),
                new Vector3(-half, y, front));
        for (var z = back; z < front; z += 0.22f) draft.Tube(0.009f, 5, Trim, new Vector3(-half, height, z), new Vector3(half, height, z));
        // The posts run from the upper hoop to 0.12 below the roof's height, since the roof is
        // lower towards its sides.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        foreach (var z in (ReadOnlySpan<float>)[front, (front + back) / 2, back])
            draft.Tube(0.012f, 5, Trim, new Vector3(side * half, height + 0.09f, z), new Vector3(side * half, shape.Height - 0.12f, z));
        for (var i = 0; i < lamps; i++)
        {
            // A single lamp goes to the middle, where the formula would divide zero by zero. Four
            // lamps stand at -0.6, -0.2, 0.2 and 0.6 of half.
            var x = lamps == 1 ? 0 : -half * 0.6f + half * 1.2f * i / (lamps - 1);
            AddSpotLamp(new Vector3(x, height + 0.11f, front + 0.03f), 0.075f);
        }
    }

    public void AddLightBar()
    {
        var place = new Vector3(0, shape.Height + 0.02f, shape.CowlPlace - 0.98f);
        var half = shape.HalfWidth * 0.56f;
        draft.Box(place + new Vector3(-half, 0, -0.03f), place + new Vector3(half, 0.07f, 0.02f), Trim);
        for (var i = 0; i < 8; i++)
        {
            // Centres of eight equal fields between -half and half: the first is at -0.875 of
            // half, the last at 0.875. A lamp is 0.11 wide, so half has to be above 0.44 to keep
            // them apart.
            var x = -half + half * (i + 0.5f) / 4;
            draft.AddFlat(
                place + new Vector3(x - 0.055f, 0.01f, 0.022f), place + new Vector3(x - 0.055f, 0.06f, 0.022f),
                place + new Vector3(x + 0.055f, 0.06f, 0.022f), place + new Vector3(x + 0.055f, 0.01f, 0.022f), Vector3.UnitZ, LitHeadLamp);
        }
    }

    public void AddSnorkel()
    {
        // Only on the side of positive x. The tube begins 0.08 inside the body, then passes
        // outside the windscreen's pillar up to the roof.
        var foot = body.OnSide(shape.CowlPlace + 0.2f, shape.ShoulderFront - 0.02f);
        var top = new Vector3(shape.HalfWidth - 0.16f, shape.Height + 0.04f, shape.CowlPlace - 0.72f);
        draft.Tube(0.036f, 8, Trim, foot - new Vector3(0.08f, 0, 0), foot + new Vector3(0.03f, 0.08f, -0.1f),
            new Vector3(shape.HalfWidth + 0.0f, shape.BeltFront + 0.05f, shape.CowlPlace - 0.05f), top);
        draft.Box(top - new Vector3(0.045f, 0, 0.05f), top + new Vector3(0.045f, 0.13f, 0.05f), Trim);
    }

    public void AddMudFlaps()
    {
        foreach (var axle in (ReadOnlySpan<float>)[body.FrontAxle, body.RearAxle])
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var x = side * (shape.HalfWidth - 0.12f);
            // Behind the wheel arch, as z grows towards the front. The flap's upper end overlaps
            // the body by 0.14 above the floor.
            var z = axle - body.ArchRadius - 0.03f;
            draft.Box(new Vector3(x - 0.13f, 0.14f, z - 0.006f), new Vector3(x + 0.13f, shape.Floor + 0.14f, z + 0.006f), Stitching);
        }
    }

    /// <summary>Tubes behind the cabin, with lamps on top.</summary>
    public void AddRollBar(float z, int lamps)
    {
        // It stands on the edge of an open bed.
        var (half, top) = (shape.HalfWidth - (shape.BedFront == null ? 0.17f : 0.1f), shape.Height + 0.02f);
        // Hoop and struts stand on the body's surface at their own z, so a sloping deck gives them
        // different heights. The same two points also place the foot plates below.
        var (foot, strut) = (body.OnTop(half, z), body.OnTop(half, z - 0.62f));
        draft.Tube(0.03f, 8, Trim, foot with { X = -half }, new Vector3(-half * 0.86f, top - 0.06f, z), new Vector3(-half * 0.74f, top, z),
            new Vector3(half * 0.74f, top, z), new Vector3(half * 0.86f, top - 0.06f, z), foot);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            draft.Tube(0.024f, 7, Trim, new Vector3(side * half * 0.84f, top - 0.1f, z), strut with { X = side * half });
            foreach (var end in (ReadOnlySpan<Vector3>)[foot, strut])
            {
                var plate = end with { X = side * half };
                draft.Box(plate - new Vector3(0.042f, 0.03f, 0.055f), plate + new Vector3(0.042f, 0.008f, 0.055f), Trim);
            }
        }

        // Three lamps stand at -0.5, 0 and 0.5 of half; zero adds none.
        for (var i = 0; i < lamps; i++) AddSpotLamp(new Vector3(-half * 0.5f + half * i / Math.Max(1, lamps - 1), top + 0.09f, z + 0.02f),
            0.07f);
    }

    /// <summary>A spare wheel in the car's own design.</summary>
    public void AddSpareWheel(WheelDesign design, Vector3 place, Quaternion turn)
    {
        var radius = shape.WheelRadius * 0.96f;
        // The turn comes before the move, so the wheel turns about its own centre and not about
        // the car's.
        draft.Add(
            IsDetailed ? WheelMaker.Detailed(design, radius) : WheelMaker.Plain(design, radius, 18),
            Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place));
    }

    public void AddRope(Vector3 place)
    {
        // Fifteen points make fourteen sides, the last point repeating the first to close the
        // coil. Coils rise by 0.03, less than the tube's 0.036, so they touch. They go from 0.17
        // by 0.13 at the bottom to a round 0.146 at the top.
        for (var coil = 0; coil < 3; coil++)
            draft.Tube(0.018f, 5, Rope, [.. Enumerable.Range(0, 15).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                return place + new Vector3(cos * (0.17f - coil * 0.012f), 0.03f * coil, sin * (0.13f + coil * 0.008f));
            })]);
    }

    public void AddRoofScoop()
    {
        var mouth = body.OnTop(0, shape.RoofPeak - 0.05f);
        // The smooth maximum with a negated box cuts that box out of the first one. The cut
        // reaches 0.04 behind the mouth and beyond its front, which leaves it open forwards. The
        // scoop keeps its height for 0.2, then half of it shrinks from 0.055 to 0.037 at the rear
        // end.
        AddSymmetric(
            p => Blend.Max(
                Shapes.Box(p - mouth + new Vector3(0, -0.02f, 0.25f),
                    new Vector3(0.13f, 0.055f - 0.06f * MathF.Max(0, mouth.Z - 0.2f - p.Z), 0.25f), 0.03f),
                -Shapes.Box(p - mouth - new Vector3(0, 0.03f, 0.02f), new Vector3(0.1f, 0.028f, 0.06f), 0.01f), 0.01f),
            new Vector3(0.2f, mouth.Y - 0.05f, mouth.Z - 0.56f), mouth + new Vector3(0, 0.12f, 0.06f), 0.02f, Carbon, 240);
    }

    /// <summary>A single fin along the middle, from the roof to the tail.</summary>
    public void AddFin(float from, float height, Finish finish)
    {
        const int steps = 14;
        var tail = body.Rear + 0.1f;
        var (top, end) = (body.OnTop(0, from).Y, body.OnTop(0, tail).Y);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < steps; i++)
                draft.Add(Corner(side, i, 0), Corner(side, i, 1), Corner(side, i + 1, 1), Corner(side, i + 1, 0), finish);
        var back = Vector3.Normalize(new Vector3(0, 0.3f, -1));
        // Closes the rear. Both sides meet in one line at the upper edge, so a triangle is enough;
        // its normals replace those that face sideways.
        draft.Add(Corner(-1, steps, 0) with { Normal = back }, Corner(1, steps, 0) with { Normal = back },
            Corner(1, steps, 1) with { Normal = back }, finish);

        Vertex Corner(int side, int step, int edge)
        {
            var share = (float)step / steps;
            // Share is 0 at the roof and 1 at the tail, so from has to lie in front of the tail.
            var z = from + (tail - from) * share;
            var foot = body.OnTop(0, z).Y - 0.02f;
            // Straight above, while the tail falls away below it.
            var rise = MathF.Max(0.02f, float.Lerp(top, end + height, share) - foot);
            // The foot widens from about 0.003 at the front to 0.022 at the tail. The small addend
            // keeps it from starting with no width, while the upper edge has none at all.
            var half = edge == 0 ? 0.022f * MathF.Sqrt(share + 0.02f) : 0;
            // The upper corner leans back. The foot faces upwards, as if rounded; light is measured a little in front of it, which
            // would be inside the body otherwise.
            return new Vertex(new Vector3(side * half, foot + rise * edge, z - 0.1f * share * edge),
                Vector3.Normalize(new Vector3(side, edge == 0 ? 1.3f : 0.25f, 0)));
        }
    }

    /// <summary>A lip below the nose, round to the wheel arches.</summary>
    public void AddSplitter(float depth, Finish finish)
    {
        const int steps = 12;
        const float thickness = 0.016f;
        var y = shape.Floor + 0.05f;
        var middle = new Vector3(0, shape.Floor + 0.16f, body.FrontAxle);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < steps; i++)
            {
                // As with the roof spoiler, neighbours share the points of a step. Here upper
                // side, underside and rim are all flat pieces.
                var ((inner, outer), (nextInner, nextOuter)) = (At(i), At(i + 1));
                var down = new Vector3(0, -thickness, 0);
                draft.AddFlat(inner, nextInner, nextOuter, outer, Vector3.UnitY, finish);
                draft.AddFlat(inner + down, nextInner + down, nextOuter + down, outer + down, -Vector3.UnitY, finish);
                draft.AddFlat(outer, nextOuter, nextOuter + down, outer + down, Vector3.Normalize(outer - inner), finish);

                (Vector3 Inner, Vector3 Outer) At(int step)
                {
                    // Fans out from straight ahead to 1.2 radians, about 69 degrees, towards the
                    // side.
                    var (sin, cos) = MathF.SinCos(step * 1.2f / steps);
                    // Looks for the body's surface on the line from 2 units out back to the
                    // middle, so the lip follows the nose's outline seen from above.
                    var edge = body.Along(middle + new Vector3(sin, 0, cos) * 2, middle);
                    // The upward part is dropped and the rest brought back to length 1, so a
                    // slanting nose doesn't shorten the lip. A purely vertical normal would leave
                    // nothing to normalize.
                    var outwards = body.Normal(edge) with { Y = 0 };
                    outwards = Vector3.Normalize(outwards);
                    // Its ends merge into the body.
                    var reach = depth * Blend.Step(steps + 1, steps - 4, step);
                    var flip = new Vector3(side, 1, 1);
                    // The inner edge lies 0.08 inside the body, which hides the joint even though
                    // the outline was measured 0.11 higher than the lip.
                    return ((edge with { Y = y } - outwards * 0.08f) * flip, (edge with { Y = y } + outwards * reach) * flip);
                }
            }
    }

    /// <summary>Blades along the sills.</summary>
    public void AddSills(Finish finish)
    {
        // Front and back are the facing edges of the two wheel arches, with 0.04 to spare, so the
        // blade doesn't reach into an opening.
        var (front, back) = (body.FrontAxle - body.ArchRadius - 0.04f, body.RearAxle + body.ArchRadius + 0.04f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            for (var i = 0; i < 6; i++)
            {
                var (a, b) = (At(i), At(i + 1));
                var down = new Vector3(0, -0.02f, 0);
                draft.AddFlat(a.Inner, b.Inner, b.Outer, a.Outer, Vector3.UnitY, finish);
                draft.AddFlat(a.Outer, b.Outer, b.Outer + down, a.Outer + down, new Vector3(side, 0, 0), finish);

                (Vector3 Inner, Vector3 Outer) At(int step)
                {
                    var z = front + (back - front) * step / 6;
                    // Measured anew at each of the seven steps, so the blade follows the curve of
                    // the sill. It starts 0.06 inside the body and stands out by 0.035.
                    var x = body.Width(z, shape.Floor + 0.08f);
                    var y = shape.Floor + 0.07f;
                    return (new Vector3(side * (x - 0.06f), y, z), new Vector3(side * (x + 0.035f), y, z));
                }
            }
    }

    private void AddSpotLamp(Vector3 place, float radius)
    {
        // The lamp looks towards positive z and place is the centre of its glass. The housing is
        // 0.06 deep and closed behind.
        draft.Tube(radius, 12, Trim, place - new Vector3(0, 0, 0.06f), place);
        draft.Disc(place - new Vector3(0, 0, 0.06f), -Vector3.UnitZ, radius, 12, Trim);
        draft.Disc(place, Vector3.UnitZ, radius * 0.9f, 12, LitHeadLamp);
        // The foot ends radius + 0.05 below the centre. Callers choose the lamp's height so that
        // this meets their tube: a rack's lamp at height + 0.11 with radius 0.075 ends at height -
        // 0.015.
        draft.Tube(0.01f, 4, Trim, place - new Vector3(0, 0, 0.03f), place - new Vector3(0, radius + 0.05f, 0.03f));
    }

    /// <summary>A solid across the middle line, from its outermost corner to the opposite one on the line.</summary>
    private void AddSymmetric(Solid solid, Vector3 outer, Vector3 inner, float cell, Finish finish, int triangles)
    {
        // The corners may be given in either order for y and z, as Min and Max sort them. For x
        // the range goes from 0 to outer.X, which therefore has to be positive, while inner.X is
        // ignored. Only this half is handed over, so the solid has to be the same on both sides of
        // the middle line.
        var from = Vector3.Min(outer, inner) with { X = 0 };
        var to = Vector3.Max(outer, inner) with { X = outer.X };
        draft.Add(solid, from, to, cell, finish, triangles, isHalf: true);
    }
}
