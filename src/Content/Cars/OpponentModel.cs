/*
 * Builds an opponent's car as one tree of objects: the silhouette's body first, then nitro places,
 * a trigger box and a shadow that are all sized from that body. The finished tree is then
 * described to the RemoteCar component through paths relative to the car. Those paths are text, so
 * renaming or moving an object means changing them too.
 */
using Duneshift.Content.Cars.Bodies;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>The simpler model of a car that another player drives.</summary>
internal static class OpponentModel
{
    private const int OpponentLayer = 8;

    public static SceneObject Build(CarDesign design)
    {
        var car = new SceneObject(design.Name);
        var silhouette = new Silhouette(design.Shape, design.Wheels) { Fit = design.Fit, IsSameFromAfar = true };
        var body = silhouette.Build("Body", car);
        var renderer = body.GetBelow<MeshRenderer>()!;
        // The variable holds the inner Effect object, so the two places end up at
        // Nitro/Effect/Left and Nitro/Effect/Right.
        var nitro = new SceneObject("Effect", new SceneObject("Nitro", car));
        foreach (var x in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            _ = new SceneObject(x < 0 ? "Left" : "Right", nitro) { LocalPosition = new Vector3(x, design.Shape.Floor + 0.12f, silhouette.Body.Rear) };
        var length = silhouette.Body.Front - silhouette.Body.Rear;
        car.Add<BoxCollider>(box =>
        {
            // Width and height are the same for all cars; with the center at 0.75 the box reaches
            // from 0.1 to 1.4 above the origin. Only its length follows the body.
            box.Size = new Vector3(1.9f, 1.3f, length);
            box.Center = new Vector3(0, 0.75f, (silhouette.Body.Front + silhouette.Body.Rear) / 2);
            box.IsTrigger = true;
        });
        SoftShadow.Add("Shadow", car, design.Shape.HalfWidth, silhouette.Body.Front, silhouette.Body.Rear);
        car.SetLayerBelow(OpponentLayer);
        // Array.IndexOf gives -1 if the renderer lacks the material.
        car.Describe("RemoteCar", new
        {
            Body = body.PathFrom(car),
            WheelFrontLeft = "Body/WheelFrontLeft",
            WheelFrontRight = "Body/WheelFrontRight",
            WheelRearLeft = "Body/WheelRearLeft",
            WheelRearRight = "Body/WheelRearRight",
            Renderer = renderer.Object.PathFrom(car),
            InGameExtensionParts = CarModel.Roles(body, car),
            TailLights = CarLights.AddTailGlare(design.Shape, silhouette.Body, body, size: 0.3f).Select(light => light.PathFrom(car)),
            TargetBodyColorMaterialIndexOnRenderer = Array.IndexOf(renderer.Materials, CarFinishes.PaintMaterial),
            TargetBrakeMaterialIndexOnRenderer = Array.IndexOf(renderer.Materials, CarFinishes.BrakeLampMaterial),
            RegistrationPlates = silhouette.Plates.Select(plate => plate.PathFrom(car)),
        });
        return car;
    }
}
