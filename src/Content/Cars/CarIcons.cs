/*
 * Renders a picture of every car design into one pack. Recipes pairs each design with its color
 * name from the table of cars, and Paint turns that name into a linear color. Take then builds the
 * exterior under a temporary scene object, aims a camera at it and draws it, asking Look for the
 * appearance of each material.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Catalogues;
using Duneshift.Content.Modelling.Portraits;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars;

/// <summary>The pictures of all cars for lists, each in the paint in which it is sold.</summary>
internal sealed class CarIcons : IPackSource
{
    public IEnumerable<PackRecipe> Recipes
    {
        get
        {
            // Only the paint from the table is visible here.
            var paints = CarFigures.Read().ToDictionary(car => car.Key, car => car.Value.Color);
            // Cars are drawn in parallel, so textures reach the pack from several threads and in
            // no fixed order. A design whose name has no row in the table throws here.
            return [new("caricons", pack => Parallel.ForEach(CarPacks.Designs, design => pack.AddTexture(Take(design, Paint(paints[design.Name])))))];
        }
    }

    private static Texture Take(CarDesign design, Vector3 paint)
    {
        var car = new SceneObject(design.Name);
        var exterior = design.Exterior;
        exterior.Build("Outside", car);
        var (front, rear, height) = (exterior.Body.Front, exterior.Body.Rear, design.Shape.Height);
        var target = new Vector3(0, height * 0.44f, (front + rear) / 2);
        var look = Maths.Euler(7, 218, 0);
        // The longer of two distances wins, so that both long and tall cars fit. A car 4.5 long
        // and 1.2 high gets 10.6 from its length, not 7.7 from its height; height decides once it
        // exceeds about 0.37 of the length.
        var distance = MathF.Max((front - rear) * 2.35f, height * 6.4f);
        var portrait = new Portrait(512, 256, target - Vector3.Transform(Vector3.UnitZ, look) * distance, target, 15);
        portrait.DrawShadow(new Vector2(design.Shape.HalfWidth, (front - rear) / 2), target.Z);
        portrait.Draw(car, (material, shade) => Look(material, shade, paint));
        return portrait.Develop(design.Name);
    }

    /// <summary>
    /// The material is tested before the shade, because shades count separately for each material:
    /// 1 is the seam within the paint but another finish within the parts. Glass and lamp covers
    /// fall through to the last case and become an opaque, glossy near-black.
    /// </summary>
    private static PartLook Look(Material material, byte shade, Vector3 paint) =>
        material == CarFinishes.PaintMaterial
            ? shade == CarFinishes.Seam.Shade
                ? CarFinishes.Look(CarFinishes.Gap.Shade)
                : new PartLook(paint, 0.42f) { Coat = 1, Metal = 0.25f }
        : material == CarFinishes.PartsMaterial ? CarFinishes.Look(shade)
        : material == CarFinishes.HeadLampMaterial ? new PartLook(new Vector3(0.9f, 0.95f, 1), 0.3f) { Glow = 1.6f }
        : material == CarFinishes.BrakeLampMaterial ? new PartLook(new Vector3(0.8f, 0.01f, 0.01f), 0.3f) { Glow = 0.6f }
        : new PartLook(new Vector3(0.006f, 0.007f, 0.008f), 0.05f) { Coat = 1.2f };

    /// <summary>
    /// Throws if no color has this name.
    /// </summary>
    private static Vector3 Paint(string name)
    {
        var colors = Table.Read("Catalogues/colors.json")["Colors"]!.AsArray();
        var hex = colors.First(color => color!["Name"]!.GetValue<string>() == name)!["MainColor"]!.GetValue<string>();
        return Color.Parse(hex).ToLight().AsVector3();
    }
}
