using Duneshift.Engine.Packs;
using Duneshift.Game.Core;

namespace Duneshift.Game.Tests.Core;

public sealed class GameResourcesTests
{
    [Fact]
    public void Everything_that_the_game_shares_is_in_its_pack()
    {
        _ = new Engine.Hosting.GameHost();
        var resources = ResourceManager.Instance.GameResources;
        Assert.NotEmpty(resources.Places);
        var missing = resources.Places.Where(entry =>
        {
            var place = entry.Value.GetString()!;
            var end = place.LastIndexOf('/');
            var name = place[(end + 1)..];
            return PackLibrary.Load(place[..end])?.Entries.Any(file => Path.GetFileNameWithoutExtension(file) == name) != true;
        });
        Assert.Empty(missing.Select(entry => entry.Key));
    }
}
