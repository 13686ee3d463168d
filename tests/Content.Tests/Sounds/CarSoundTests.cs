using Duneshift.Content.Cars;

namespace Duneshift.Content.Tests.Sounds;

public sealed class CarSoundTests
{
    /// <summary>Cars may share a kind of engine, but a player who buys the next one wants to hear a difference.</summary>
    [Fact]
    public void No_two_cars_sound_alike()
    {
        var figures = CarFigures.Read();
        foreach (var family in CarPacks.Designs.GroupBy(design => design.Engine))
        {
            var limits = family.Select(design => (design.Name, figures[design.Name].MaxRpm)).OrderBy(car => car.MaxRpm).ToArray();
            foreach (var (lower, higher) in limits.Zip(limits.Skip(1)))
                Assert.True(higher.MaxRpm >= 1.05f * lower.MaxRpm, $"{lower.Name} and {higher.Name}");
        }
    }
}
