using Duneshift.Content.Cars.Bodies;
using Duneshift.Content.Modelling;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using static System.MathF;

namespace Duneshift.Content.Cars;

/// <summary>A car under a dust sheet, shown in place of one that is still being downloaded.</summary>
internal static class CoveredCar
{
    public static SceneObject Build()
    {
        // The ridge is removed and the shoulder softened in a copy, so the shared sedan preset
        // stays as it is.
        var shape = BodyShapes.Sedan with { BonnetRidge = 0, ShoulderSharpness = 0.1f };
        var body = new Bodywork(shape);
        var car = new SceneObject("Branda");
        var outside = new SceneObject("InGarageCar", car);
        var sheet = new MeshDraft();
        // The sampled box starts at height 0.02, just under the cut at 0.03 in Sheet, so the hem
        // lies inside it.
        sheet.Add(
            p => Sheet(p, body, shape), new Vector3(0, 0.02f, body.Rear - 0.3f),
            new Vector3(shape.HalfWidth + 0.35f, shape.Height + 0.15f, body.Front + 0.3f), 0.045f, CarFinishes.GreyCloth, 9000,
            shell => shell.RefineBends(14, 0.03f, 1), isHalf: true);
        new Daylight([sheet], _ => false).Bake(sheet);
        sheet.Place("Sheet", outside);
        outside.Add<SpringCar>();
        car.Add<Body>(solid => solid.Mass = 1000);
        car.SetLayerBelow(CarModel.PlayerLayer);
        car.Describe("GameCar", new { InGarageCar = outside.Name, DontCreateWipers = true });
        return car;
    }

    /// <summary>The cloth as a solid: it spans hollows, hangs straight down from the widest places and has folds.</summary>
    private static float Sheet(Vector3 p, Bodywork body, BodyShape shape)
    {
        // Below this height the body is measured as if at this height, which makes the cloth drop
        // straight instead of following the sills inwards.
        var above = p with { Y = MathF.Max(p.Y, shape.ShoulderFront - 0.08f) };
        var cloth = body.Inside(above) - 0.03f;
        var hanging = Blend.Step(shape.ShoulderFront, 0, p.Y);
        var around = Atan2(p.X, p.Z * 0.42f);
        // With hanging at 1 the fold runs from 0.015 to 0.085, so the waves push the cloth
        // outwards and not into the body.
        var fold = 0.035f * hanging * Sin(around * 34 + 2 * Sin(around * 9)) + 0.05f * hanging;
        // Negative means inside; the larger value keeps only the cloth above 0.03.
        return MathF.Max(cloth - fold, 0.03f - p.Y);
    }
}
