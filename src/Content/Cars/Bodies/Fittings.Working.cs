using Duneshift.Content.Modelling;
using static Duneshift.Content.Cars.CarFinishes;

namespace Duneshift.Content.Cars.Bodies;

/// <summary>What working vehicles carry.</summary>
internal sealed partial class Fittings
{
    private const float LoadFloor = 1.05f;

    public void AddTaxiSign()
    {
        var top = body.OnTop(0, shape.RoofPeak);
        draft.Box(top + new Vector3(-0.2f, -0.02f, -0.07f), top + new Vector3(0.2f, 0.13f, 0.07f), LitHeadLamp);
        draft.Box(top + new Vector3(-0.22f, -0.03f, -0.09f), top + new Vector3(0.22f, 0.02f, 0.09f), Trim);
    }

    /// <summary>Crates and a canvas bundle in an open bed.</summary>
    public void AddCargo()
    {
        var floor = shape.BeltFront + 0.02f - shape.BedDepth + 0.3f;
        draft.Box(new Vector3(-0.6f, floor - 0.3f, -1.75f), new Vector3(0.05f, floor + 0.2f, -1.3f), Rope);
        draft.Box(new Vector3(0.12f, floor - 0.3f, -2), new Vector3(0.62f, floor + 0.08f, -1.35f), Canvas);
    }

    public void AddLadder()
    {
        var top = shape.Height + 0.09f;
        var (front, back) = (shape.RoofPeak + 0.9f, shape.BackPlace + 0.2f);
        foreach (var x in (ReadOnlySpan<float>)[0.05f, 0.45f]) draft.Tube(0.022f, 5, Aluminium, new Vector3(x, top, front),
            new Vector3(x, top, back));
        for (var z = back + 0.15f; z < front; z += 0.34f) draft.Tube(0.015f, 4, Aluminium, new Vector3(0.05f, top, z),
            new Vector3(0.45f, top, z));
        foreach (var z in (ReadOnlySpan<float>)[front - 0.3f, back + 0.4f])
            draft.Box(new Vector3(-0.75f, shape.Height - 0.05f, z - 0.02f), new Vector3(0.75f, top - 0.02f, z + 0.02f), Trim);
    }

    /// <summary>A ribbed box with doors at its back, on a frame with everything that hangs below it.</summary>
    public void AddBoxLoad(float height)
    {
        var (front, back, half) = (body.Rear - 0.12f, body.End + 0.04f, shape.HalfWidth + 0.03f);
        AddFrame(front, back);
        draft.Box(new Vector3(-half, LoadFloor, back), new Vector3(half, height, front), WhitePlastic);
        draft.Box(new Vector3(-half - 0.015f, LoadFloor - 0.02f, back - 0.015f),
            new Vector3(half + 0.015f, LoadFloor + 0.1f, front + 0.015f), Trim);
        draft.Box(new Vector3(-half - 0.012f, height - 0.07f, back - 0.012f), new Vector3(half + 0.012f, height + 0.012f, front + 0.012f),
            Aluminium);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var x = side * half;
            for (var z = back; z <= front; z += (front - back) / 6)
                draft.Box(new Vector3(x - 0.012f, LoadFloor + 0.1f, z - 0.02f), new Vector3(x + 0.012f, height - 0.07f, z + 0.02f), Aluminium);
            // A broad stripe in the company's color, rising to the back.
            var flank = new Vector3(side, 0, 0);
            var outside = x + side * 0.014f;
            draft.AddFlat(
                new Vector3(outside, LoadFloor + 0.45f, front - 0.04f), new Vector3(outside, LoadFloor + 0.85f, front - 0.04f),
                new Vector3(outside, height - 0.4f, back + 0.04f), new Vector3(outside, height - 1.15f, back + 0.04f), flank, Paint);
            draft.Box(new Vector3(side * 0.1f - 0.012f, LoadFloor + 0.12f, back - 0.03f),
                new Vector3(side * 0.1f + 0.012f, height - 0.1f, back), Chrome);
        }

        draft.Box(new Vector3(-0.008f, LoadFloor + 0.1f, back - 0.008f), new Vector3(0.008f, height - 0.07f, back), Gap);
    }

    public void AddTank(float height)
    {
        var (front, back) = (body.Rear - 0.2f, body.End + 0.1f);
        AddFrame(front, back);
        var radius = (height - LoadFloor) / 2;
        var middle = LoadFloor + radius;
        var tank = new MeshDraft();
        tank.Lathe(16,
            (0.01f, back - 0.08f, Rim), (radius * 0.7f, back - 0.02f, Rim), (radius, back + 0.16f, null));
        tank.Lathe(16, (radius, back + 0.16f, Rim), (radius, front - 0.16f, null));
        tank.Lathe(16, (radius, front - 0.16f, Rim), (radius * 0.7f, front + 0.02f, Rim), (0.01f, front + 0.08f, null));
        foreach (var z in (ReadOnlySpan<float>)[front - 0.2f, (front + back) / 2, back + 0.2f])
            tank.Lathe(16, (radius + 0.015f, z - 0.05f, Paint), (radius + 0.015f, z + 0.05f, null));
        // The lathe turns about x; a tank lies along z and is broader than high.
        draft.Add(tank, Matrix4x4.CreateRotationY(-MathF.PI / 2) * Matrix4x4.CreateScale(1.12f, 1, 1) * Matrix4x4.CreateTranslation(0,
            middle, 0));
        draft.Box(new Vector3(-0.2f, height - 0.02f, back + 0.4f), new Vector3(0.2f, height + 0.05f, front - 0.4f), Aluminium);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            draft.Box(
                new Vector3(side * 1.1f - 0.1f, LoadFloor - 0.05f, back + 0.1f),
                new Vector3(side * 1.1f + 0.1f, LoadFloor + 0.05f, front - 0.1f), Trim);
    }

    /// <summary>The line's sign, mirrors like ears, and air conditioning on the roof.</summary>
    public void AddBusDetails()
    {
        var front = body.OnNose(0, shape.Height - 0.3f).Z;
        draft.Box(new Vector3(-0.75f, shape.Height - 0.42f, front - 0.2f), new Vector3(0.75f, shape.Height - 0.18f, front + 0.03f), Gloss);
        draft.AddFlat(
            new Vector3(-0.6f, shape.Height - 0.37f, front + 0.034f), new Vector3(-0.6f, shape.Height - 0.23f, front + 0.034f),
            new Vector3(0.6f, shape.Height - 0.23f, front + 0.034f), new Vector3(0.6f, shape.Height - 0.37f, front + 0.034f),
            Vector3.UnitZ, LitOrange);
        foreach (var z in (ReadOnlySpan<float>)[2.6f, -3.2f])
            draft.Box(new Vector3(-0.72f, shape.Height - 0.06f, z - 1), new Vector3(0.72f, shape.Height + 0.16f, z + 1), WhitePlastic);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var root = new Vector3(side * 1.05f, shape.Height - 0.35f, front + 0.05f);
            draft.Tube(0.025f, 5, Trim, root, root + new Vector3(side * 0.26f, 0.02f, 0.25f), root + new Vector3(side * 0.32f, -0.2f, 0.3f));
            draft.Box(root + new Vector3(side * 0.32f - 0.11f, -0.6f, 0.24f), root + new Vector3(side * 0.32f + 0.11f, -0.18f, 0.32f), Trim);
        }
    }

    private void AddFrame(float front, float back)
    {
        var (axle, wheel) = (body.RearAxle, shape.WheelRadius);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var x = side * 0.42f;
            draft.Box(new Vector3(x - 0.05f, 0.72f, back), new Vector3(x + 0.05f, LoadFloor, front + 0.6f), Trim);
            var edge = side * (shape.HalfWidth - 0.06f);
            // Rails keep cyclists out; mudguards, tail lamps and a fuel tank.
            foreach (var y in (ReadOnlySpan<float>)[0.45f, 0.7f])
                draft.Box(new Vector3(edge - 0.02f, y, axle + body.ArchRadius + 0.2f), new Vector3(edge + 0.02f, y + 0.11f, front - 0.1f),
                    Aluminium);
            draft.Box(
                new Vector3(edge - 0.26f, wheel * 2 + 0.04f, axle - wheel - 0.06f),
                new Vector3(edge + 0.04f, wheel * 2 + 0.07f, axle + wheel + 0.06f), Trim);
            draft.Box(new Vector3(edge - 0.4f, 0.72f, back - 0.04f), new Vector3(edge, 0.9f, back + 0.08f), Trim);
            draft.AddFlat(
                new Vector3(edge - 0.36f, 0.75f, back - 0.043f), new Vector3(edge - 0.36f, 0.87f, back - 0.043f),
                new Vector3(edge - 0.03f, 0.87f, back - 0.043f), new Vector3(edge - 0.03f, 0.75f, back - 0.043f), -Vector3.UnitZ, BrakeLight);
        }

        draft.Box(new Vector3(-1.15f, 0.42f, back), new Vector3(1.15f, 0.56f, back + 0.08f), Stitching);
        draft.Box(new Vector3(-shape.HalfWidth + 0.1f, 0.5f, front - 0.2f), new Vector3(-0.5f, 0.95f, front + 0.4f), Aluminium);
    }
}
