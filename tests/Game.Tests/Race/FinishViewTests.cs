/*
 * Finishes races with several maps, cars and screen shapes and projects the front of the car onto
 * the screen, to see that it fits beside the results; a second test follows the camera's light
 * until the race is gone.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Race;

/// <summary>The picture of car and driver beside the results.</summary>
public sealed class FinishViewTests
{
    /// <summary>Where posts and trees begin, in metres from the road's middle.</summary>
    private const float Roadside = 6;

    [Theory]
    [InlineData("Map1", "Emberjack", 1600, 1000)]
    [InlineData("Map1", "ThornbackDune", 1280, 720)]
    [InlineData("Map2", "Cloudburst", 1024, 768)]
    [InlineData("Map3", "Prius", 1280, 720)]
    [InlineData("Map3", "Emberjack", 2520, 1080)]
    public void The_results_leave_room_for_the_whole_front_of_a_car_that_nothing_hides(string map, string car, int width, int height)
    {
        var test = new TestRace(() => (RaceContext.MapName, Registry.CurrentCar, Screen.Width, Screen.Height) = (map, car, width, height));
        test.Drive(4);
        test.Race.FinishGame();
        test.Drive(1);

        // Makes sure that the wanted map and car were really used, or the case would prove nothing
        // about them.
        Assert.Equal((map, car), (RaceContext.MapName, test.Car.Object.Name));
        var camera = test.Race.MainCamera!;
        Assert.InRange(camera.Object.Position.X, 0, Roadside);
        var box = test.Car.Collider!;
        foreach (var side in new[] { -0.5f, 0.5f })
        {
            // The left and right end of the front at half height. On a screen 1280 wide they must
            // lie between 704 and 1267.
            var corner = camera.ToScreen(test.Car.Position + box.Center + box.Size * new Vector3(side, 0, 0.5f));
            Assert.InRange(corner!.Value.X, width * 0.55f, width * 0.99f);
        }
    }

    [Fact]
    public void The_light_of_the_film_goes_with_the_race()
    {
        var test = new TestRace();
        test.Race.FinishGame();
        test.Drive(1);
        Assert.NotEqual(Vector3.Zero, Surroundings.CameraLight);
        // The light is static and would outlive the race unless its end clears it.
        test.Race.Object.Destroy();
        test.Host.Step();
        Assert.Equal(Vector3.Zero, Surroundings.CameraLight);
    }
}
