using Duneshift.Content.Modelling;
using static System.MathF;

namespace Duneshift.Content.Cars.Cockpits;

/// <summary>What surrounds the driver: pillars and roof lining, doors, floor, console, and the bonnet ahead.</summary>
internal sealed class CabinTrim(CockpitDesign design, CabinSpace space, Shell body)
{
    /// <summary>How far below the roof the lining of the pillars beside the windscreen ends.</summary>
    private const float PillarEnd = 0.05f;

    private readonly float m_HeaderLift = HeaderLift(space);

    /// <summary>How far back the trim can be seen by the driver.</summary>
    private float Back => space.Eye.Z - 0.35f;

    /// <summary>
    /// How far forward the doors' upper edges reach. Those almost level with the dashboard end before it, or bits of them would
    /// show through.
    /// </summary>
    private float DoorEnd => space.Edge + (space.Shape.BeltFront - space.Top < 0.018f ? 0.03f - design.Wrap : 0.1f);

    public void AddLining(MeshDraft draft, int triangles)
    {
        var shape = space.Shape;
        // Cut along the borders: the body's triangles would leave teeth there.
        var frame = body.Part(face => !CarFinishes.IsPane(face.Finish) && Above(body.Center(face)) < 0.2f);
        frame.Score(Above);
        frame.Score(BelowPanes, Above);
        frame.RefreshNormals();
        Add(isBelowPanes: false, design.Lining, triangles * 2 / 3);
        // A pale edge between dashboard and bonnet, or outside the doors, would draw the eye from the road.
        Add(isBelowPanes: true, design.Pad, triangles / 3);

        void Add(bool isBelowPanes, Finish finish, int most)
        {
            var lining = frame.Part(face =>
                frame.Center(face) is var center && Above(center) < 0 && isBelowPanes == BelowPanes(center) < 0);
            Simplifier.Reduce(Plain(lining, finish), most / 2);
            LiftHeader(lining);
            draft.AddPadding(lining, 0.03f, finish);
        }

        // Beyond the door a strip of the bonnet would look like rubble at the pillar's foot.
        float Above(Vector3 p) => MathF.Max(
            MathF.Max(
                MathF.Max(space.Body.Belt(p.Z) - 0.04f - p.Y, OnPillar(p)),
                space.Body.Cabin(p) - 0.02f * Blend.Step(0, -0.05f, p.Z - MathF.Max(space.Edge, DoorEnd))),
            MathF.Max(Back - p.Z, p.Z - shape.CowlPlace - 0.1f));

        float OnPillar(Vector3 p) =>
            MathF.Min(
                MathF.Min(space.Body.Windscreen(p) + 0.16f, -space.Body.Roof(p) - PillarEnd), MathF.Min(BelowScreen(p), BesideDoor(p)));

        // The ledge below the side window ends where the door does.
        float BesideDoor(Vector3 p) => MathF.Max(p.Y - space.Body.Belt(p.Z) - 0.015f, p.Z - DoorEnd);

        float BelowPanes(Vector3 p) => MathF.Min(BelowScreen(p), p.Y - space.Body.Belt(p.Z) - 0.015f);

        float BelowScreen(Vector3 p) => MathF.Max(
            p.Y - shape.CowlHeight - shape.BonnetBulge - 0.03f, MathF.Max(space.Edge - p.Z, p.X - 0.68f * shape.HalfWidth));
    }

    /// <summary>The pillars beside the windscreen. They are slimmer than the body's, for a free view of the road.</summary>
    public void AddPillars(MeshDraft draft)
    {
        const int steps = 10;
        const float halfWidth = 0.021f;
        // From the pane with its black seal to the door.
        ReadOnlySpan<(float Across, float Depth)> section =
            [(1, 0), (1, 0.013f), (0.62f, 0.016f), (0.58f, 0.022f), (0, 0.027f), (-0.62f, 0.024f), (-1, 0.014f), (-1, 0)];
        // They end behind the edge of the roof lining.
        var (from, to) = (space.Shape.CowlHeight - 0.03f, space.Shape.Height);
        while (space.Body.Roof(PillarEdge(to)) > 0.025f - PillarEnd) to -= 0.005f;
        var path = new (Vector3 Place, Vector3 Outwards)[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var place = PillarEdge(from + (to - from) * i / steps);
            path[i] = (Lifted(place), space.Body.Normal(place));
        }

        for (var i = 0; i < steps; i++)
        for (var j = 0; j < section.Length - 1; j++)
        {
            var (a, b) = (section[j], section[j + 1]);
            var slope = Vector2.Normalize(new Vector2(b.Depth - a.Depth, (a.Across - b.Across) * halfWidth));
            var finish = j < 3 ? CarFinishes.Trim : design.Lining;
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                draft.Add(At(i, a, slope, side), At(i + 1, a, slope, side), At(i + 1, b, slope, side), At(i, b, slope, side), finish);
        }

        Vertex At(int step, (float Across, float Depth) corner, Vector2 slope, int side)
        {
            var (place, outwards) = path[step];
            var along = path[Math.Min(step + 1, steps)].Place - path[Math.Max(step - 1, 0)].Place;
            var across = Vector3.Normalize(Vector3.Cross(outwards, along));
            var depth = corner.Depth * (step < steps ? 1 : 0.3f);
            var flip = new Vector3(side, 1, 1);
            return new Vertex(
                (place + across * corner.Across * halfWidth - outwards * depth) * flip, (across * slope.X - outwards * slope.Y) * flip);
        }
    }

    public void AddBonnet(MeshDraft draft, int triangles)
    {
        var bonnet = body.Part(face =>
        {
            if (face.Finish != CarFinishes.Paint && face.Finish != CarFinishes.Seam) return false;
            var normal = body.Normals[face.A];
            return normal.Y > 0.55f && body.Center(face).Z > space.Shape.CowlPlace - 0.25f && space.Body.Cabin(body.Center(face)) > -0.01f;
        });
        Simplifier.Reduce(bonnet, triangles / 2);
        draft.Add(bonnet);
    }

    public void AddDoors(MeshDraft draft, int triangles)
    {
        draft.Add(new DoorCard(design, space).Make(
            p => MathF.Max(
                MathF.Max(p.Z - space.Edge - 0.3f, MathF.Min(p.Z - DoorEnd, p.Y - space.Top + 0.1f)), Back - 0.1f - p.Z),
            Back - 0.15f, space.Edge + 0.35f, 0.01f, triangles / 2, isDetailed: true));
    }

    public void AddConsole(MeshDraft draft, int triangles)
    {
        var lift = space.Shape.CowlHeight - 0.94f;
        draft.Add(p =>
        {
            var console = Blend.Max(Abs(p.X) - 0.115f, p.Y - space.ConsoleTop(p.Z), 0.05f);
            console = Blend.Max(console, MathF.Max(Back - p.Z, p.Z - space.Edge - 0.12f), 0.05f);
            return MathF.Max(console, 0.25f - p.Y);
        }, new Vector3(-0.15f, 0.22f, Back - 0.05f), new Vector3(0.15f, 0.9f + lift, space.Edge + 0.16f), 0.03f, design.Lower, triangles,
        shell => shell.Cut(p => MathF.Max(Abs(p.X) - 0.085f, design.Console + lift - 0.015f - p.Y), design.Band));
        draft.AddFloor(space, Back);
    }

    /// <summary>The point at a height where windscreen and side window would meet.</summary>
    private Vector3 PillarEdge(float height)
    {
        var (back, front) = (space.Eye.Z - 0.3f, space.Shape.CowlPlace + 0.3f);
        for (var half = 0; half < 14; half++)
        {
            var middle = (back + front) / 2;
            var place = space.Body.OnSide(middle, height);
            if (space.Body.Windscreen(place) < space.Body.CabinSide(place)) back = middle;
            else front = middle;
        }

        return space.Body.OnSide(back, height);
    }

    private void LiftHeader(Shell lining)
    {
        for (var i = 0; i < lining.Corners.Count; i++) lining.Corners[i] = Lifted(lining.Corners[i]);
    }

    /// <summary>
    /// Raises the front edge of the roof lining above its true place. As it is only seen from the driver's seat, this keeps the
    /// view free at the widest angle.
    /// </summary>
    private Vector3 Lifted(Vector3 place) =>
        place with { Y = place.Y + m_HeaderLift * Blend.Step(space.Shape.BeltFront, space.Shape.Height - 0.07f, place.Y) };

    private static float HeaderLift(CabinSpace space)
    {
        const float freeView = 1f;
        const float most = 0.28f;
        var (eye, height) = (space.Eye, space.Shape.Height - 0.07f);
        var edge = space.Body.OnNose(0, height);
        return Math.Clamp(eye.Y + freeView * (edge.Z - eye.Z) - height, 0, most);
    }

    /// <summary>Gives the shell a single finish, so that no borders limit the simplifier.</summary>
    private static Shell Plain(Shell shell, Finish finish)
    {
        shell.Cover(_ => -1, finish);
        return shell;
    }
}
