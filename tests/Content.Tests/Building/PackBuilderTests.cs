/*
 * Lets PackBuilder work in a fresh temporary folder with tiny recipes of one file each, and looks
 * at which packs are there afterwards and what is in them. Each test deletes its folder at the
 * end.
 */
using Duneshift.Content.Building;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Tests.Building;

public class PackBuilderTests
{
    [Fact]
    public void Only_packs_that_were_built_here_are_removed()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        // One of these ends in .pack like the builder's own files, so the ending alone must not
        // decide what is removed.
        string[] foreign = ["letter.txt", "other/old.pack", "other/post.stamp"];
        Directory.CreateDirectory(Path.Combine(folder, "other"));
        foreach (var file in foreign) File.WriteAllText(Path.Combine(folder, file), "");
        PackRecipe Recipe(string name) => new(name, pack => pack.Add("note.txt", [1]));

        var builder = new PackBuilder(folder);
        Assert.True(builder.BuildAll([Recipe("cars/one"), Recipe("cars/two")]));
        // The second recipe is gone from the list, so its pack has to go too.
        Assert.True(builder.BuildAll([Recipe("cars/one")]));

        Assert.True(File.Exists(Path.Combine(folder, "cars/one.pack")));
        Assert.False(File.Exists(Path.Combine(folder, "cars/two.pack")));
        Assert.All(foreign, file => Assert.True(File.Exists(Path.Combine(folder, file))));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_version_to_which_the_player_returns_gets_its_own_packs_again()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        // Both versions share their name and code and differ only in the byte that the recipe
        // captures.
        PackRecipe Recipe(byte version) => new("cars/one", pack => pack.Add("note.txt", [version]));
        byte Version() => Pack.Open(Path.Combine(folder, "cars/one.pack")).Read("note.txt")[0];

        var builder = new PackBuilder(folder);
        Assert.True(builder.BuildAll([Recipe(1)]));
        // An update that was ended half-way.
        Assert.True(builder.Build([Recipe(2)]));
        Assert.Equal(2, Version());

        // Version 1 was built before, but the pack on disk is now version 2, so having built it
        // once is no reason to skip it.
        Assert.True(builder.BuildAll([Recipe(1)]));

        Assert.Equal(1, Version());
        Directory.Delete(folder, recursive: true);
    }
}
