/*
 * Draws one picture for each car design: Take builds the exterior, sets up a camera that fits the
 * car's size, draws shadow and car, and develops the result under the design's name. The paint
 * comes from the color name in the car's figures, which Paint looks up in the color catalogue.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Content.Building;
using Duneshift.Engine;
using Duneshift.Engine.Scenes;

namespace Duneshift.Content.Cars.Portraits;

/// <summary>The pictures of all cars for lists, each in the paint in which it is sold.</summary>
internal sealed class CarIcons : IPackSource
{
    /// <summary>
    /// Take and pack.AddTexture run on several threads at once, so Take must not change anything
    /// that cars share.
    /// </summary>
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("caricons", pack => Parallel.ForEach(CarPacks.Designs, design => pack.AddTexture(Take(design)))),
    ];

    public static Engine.Drawing.Texture Take(CarDesign design)
    {
        var car = new SceneObject(design.Name);
        var exterior = design.Exterior;
        exterior.Build("Outside", car);
        var (front, rear, height) = (exterior.Body.Front, exterior.Body.Rear, design.Shape.Height);
        var target = new Vector3(0, height * 0.44f, (front + rear) / 2);
        var look = Maths.Euler(7, 218, 0);
        // Length decides for ordinary cars, height for those taller than about 0.37 of their
        // length. A car 4.5 long and 1.3 high gets 10.6, since its height asks for only 8.3.
        var distance = MathF.Max((front - rear) * 2.35f, height * 6.4f);
        var portrait = new Portrait(512, 256, target - Vector3.Transform(Vector3.UnitZ, look) * distance, target, 15);
        portrait.DrawShadow(new Vector2(design.Shape.HalfWidth, (front - rear) / 2), target.Z);
        portrait.Draw(car, Paint(CarFigures.Of(design.Name).Color));
        return portrait.Develop(design.Name);
    }

    private static Vector3 Paint(string name)
    {
        var colors = JsonNode.Parse(File.ReadAllText(SourceFolder.Path("Catalogues/colors.json")), documentOptions: new JsonDocumentOptions
        {
            CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        })!["Colors"]!.AsArray();
        // A name that is missing from the catalogue throws here.
        var hex = colors.First(color => color!["Name"]!.GetValue<string>() == name)!["MainColor"]!.GetValue<string>();
        return Color.Parse(hex).ToLight().AsVector3();
    }
}
