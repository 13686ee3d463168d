using System.Text.Json;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Tests.Core;

public sealed class GameResourcesTests
{
    [Fact]
    public void Everything_that_the_game_shares_is_in_its_pack()
    {
        _ = new Engine.Hosting.GameHost();
        var resources = ResourceManager.Instance.GameResources;
        var places = resources.Places.Values
            .SelectMany(place => place.ValueKind == JsonValueKind.Array ? place.EnumerateArray().ToArray() : [place])
            .Select(place => place.GetString()!).ToList();
        Assert.NotEmpty(places);
        Assert.All(places, place =>
        {
            var end = place.LastIndexOf('/');
            var name = place[(end + 1)..];
            Assert.Contains(name, PackLibrary.Load(place[..end])?.Entries.Select(Path.GetFileNameWithoutExtension) ?? []);
        });
    }
}
