/*
 * Checks what CodeTrace finds behind a recipe's build: the methods in Code, and in Texts the
 * strings from which SourceFolder finds files. The traced recipes are the real ones for cars,
 * icons and texts. The last test turns to Fingerprint, which must also follow the values that a
 * recipe carries.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Cars;
using Duneshift.Content.Maps;
using Duneshift.Content.Texts;

namespace Duneshift.Content.Tests.Building;

public class CodeTraceTests
{
    [Fact]
    public void A_car_depends_on_its_design_and_on_what_all_share_but_on_no_other_car()
    {
        var code = new CodeTrace(new CarPacks().Recipes.First(recipe => recipe.Name == "cars/skitter").Build).Code;

        // The space ends the type's name, so a type whose name only begins like this doesn't
        // match.
        Assert.Contains(code, method => method.StartsWith("Duneshift.Content.Cars.Designs.Skitter ", StringComparison.Ordinal));
        Assert.Contains(code, method => method.StartsWith("Duneshift.Content.Modelling.Shell ", StringComparison.Ordinal));
        Assert.Contains(code, method => method.StartsWith("Duneshift.Engine.Packs.ModelWriter ", StringComparison.Ordinal));
        Assert.DoesNotContain(code, method => method.StartsWith("Duneshift.Content.Cars.Designs.Prius ", StringComparison.Ordinal));
    }

    [Fact]
    public void The_table_of_cars_shapes_no_pack_but_by_what_each_takes_from_it()
    {
        IEnumerable<PackRecipe> recipes = [.. new CarPacks().Recipes, .. new CarIcons().Recipes];

        Assert.All(recipes, recipe => Assert.DoesNotContain("Catalogues/cars.json", new CodeTrace(recipe.Build).Texts));
    }

    [Fact]
    public void A_pack_depends_on_the_files_that_its_code_names()
    {
        var texts = new CodeTrace(new TextPack().Recipes.Single().Build).Texts;

        Assert.Contains(texts.SelectMany(SourceFolder.FilesOf), file => Path.GetFileName(file) == "German.txt");
    }

    [Fact]
    public void A_pack_is_the_same_in_every_checkout()
    {
        var trace = new CodeTrace(new TextPack().Recipes.Single().Build);

        // A path of this checkout in the trace would make the same source look different in
        // another folder.
        Assert.DoesNotContain(trace.Code, code => code.Contains(SourceFolder.Path("Building/"), StringComparison.Ordinal));
    }

    [Fact]
    public void A_pack_depends_on_the_values_that_its_recipe_carries()
    {
        var figures = MapFigures.Read()[0];
        var turned = figures with { Lanes = [.. figures.Lanes.Reverse()] };

        // A copy with equal values must print the same, though it is another object. Turning the
        // lanes round keeps the values and changes only their order, so the first map needs lanes
        // that read differently backwards.
        Assert.Equal(Print(figures), Print(figures with { }));
        Assert.NotEqual(Print(figures), Print(turned));

        static string Print(MapFigures figures) => Fingerprint.Of(new PackRecipe("map", pack => pack.AddTable("Figures", figures)));
    }
}
