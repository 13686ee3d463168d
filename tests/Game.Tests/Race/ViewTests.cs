/*
 * Checks what the player gets to see in a race: the driver's arms, the road passing by, the
 * wipers, the lamps and the way the traffic faces. Each test builds its own TestRace, hands it
 * global settings as a callback where it needs some, moves it on with Cruise or Drive if time has
 * to pass, and then reads objects of the scene instead of comparing pictures.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Race;

namespace Duneshift.Game.Tests.Race;

public sealed class ViewTests
{
    [Fact]
    public void The_drivers_arms_wear_the_chosen_suit_and_gloves()
    {
        var test = new TestRace(() => (Registry.UserPreferences.EquippedExpressions.EquippedSuit,
            Registry.UserPreferences.EquippedExpressions.EquippedGlove) = (2, 1));
        Assert.Equal(["Suit_2", "Gloves_1"], test.Car.Hands!.Renderer!.Materials.Select(material => material.Name));
    }

    [Fact]
    public void The_driver_sees_the_road_pass_evenly_even_as_the_world_moves()
    {
        var test = new TestRace();
        test.Cruise(150);
        test.Drive(2, car => car.TakeInputThrottle());
        test.Car.Position = test.Car.Position with { Z = 400 };
        test.Drive(0.5f, car => car.TakeInputThrottle());
        var (last, origin) = (test.Race.MainCamera!.Object.Position.Z, test.Race.WorldOrigin);
        var ways = new List<float>();
        for (var frame = 0; frame < 180; frame++)
        {
            test.Drive(0.01f, car => car.TakeInputThrottle());
            var z = test.Race.MainCamera.Object.Position.Z;
            // When the world is shifted, camera and origin jump by the same amount, so the
            // origin's step is taken off the camera's. A shift by -500 in a frame that covers 0.5
            // gives -499.5 - (-500) = 0.5.
            ways.Add(z - last - (test.Race.WorldOrigin - origin));
            (last, origin) = (z, test.Race.WorldOrigin);
        }

        // Even steps would also be found in a world that was never shifted, so the origin is
        // pinned too.
        Assert.Equal(-2000, test.Race.WorldOrigin);
        var mean = ways.Average();
        Assert.InRange(ways.Min(), mean * 0.93f, mean);
        Assert.InRange(ways.Max(), mean, mean * 1.07f);
    }

    [Fact]
    public void The_wipers_lie_still_on_the_bonnet_while_the_car_leans()
    {
        var test = new TestRace(() => OnlineServicePF.WeatherEnabled = true);
        test.Cruise(100);
        var (wipers, hood) = (test.Car.WiperObject!, test.Car.InGameCarHood!);
        for (var frame = 0; frame < 20; frame++)
        {
            test.Drive(0.01f, car => car.TakeInputRight());
            // Comparing a point one unit out on each part's X axis, not the positions, lets a turn
            // show up as well as an offset.
            Assert.Equal(0, Vector3.Distance(hood.ToWorldPoint(Vector3.UnitX), wipers.ToWorldPoint(Vector3.UnitX)), 0.0001f);
        }
    }

    [Fact]
    public void At_night_headlights_shine_from_oncoming_cars_and_tail_lamps_from_those_ahead()
    {
        var test = new TestRace(() => (GameManager.MapName, GameManager.DayStatus) = ("Map2", DayStatus.Night), traffic: true);
        var eye = test.Race.MainCamera!.Object.Position;
        foreach (var (lane, isRed) in new[] { (1, false), (2, true) })
        {
            var car = test.Race.Traffic[lane];
            car.ResetActivateCar(lane, test.Car.Position.Z + 60);
            test.Drive(0.05f);
            // Lamps that give no light towards the eye yield zero and drop out, which must leave
            // two per car.
            Vector3[] lights = [.. car.Object.GetAllBelow<LensFlare>().Where(lamp => lamp.Running).Select(lamp => lamp.LightTowards(eye)).Where(light => light != Vector3.Zero)];
            Assert.Equal(2, lights.Length);
            // Light counts as red if X is over ten times Y: (1, 0.05, 0.05) passes with 1 > 0.5,
            // white (1, 1, 1) doesn't.
            Assert.All(lights, light => Assert.Equal(isRed, light.X > 10 * light.Y));
        }
    }

    [Fact]
    public void Traffic_faces_its_way_already_during_the_count()
    {
        var test = new TestRace(() =>
        {
            RaceContext.Choose(RaceKind.Challenge);
            GameManager.CurrentChallengeModeLevelIndex = GameManager.ChallengeModeLevelsData.Levels.FindIndex(level => level.MapId == "Map2");
        }, traffic: true);
        Assert.Equal(EnRaceState.Preparing, test.Race.RaceState);
        // Without an oncoming car among them, the next check would prove little.
        Assert.Contains(test.Traffic, car => car.LaneDirection < 0);
        Assert.All(test.Traffic, car => Assert.Equal(car.LaneDirection, car.Object.Forward.Z, 0.01f));
    }

    [Theory]
    [InlineData(DayStatus.Day, 0)]
    [InlineData(DayStatus.Night, 4)]
    public void The_lamps_of_the_players_car_glow_after_the_race_only_at_night(DayStatus time, int lamps)
    {
        var test = new TestRace(() => GameManager.DayStatus = time);
        test.Race.FinishGame();
        test.Drive(0.1f);
        Assert.Equal(lamps, test.Car.InGarageCar!.GetAllBelow<LensFlare>().Count(lamp => lamp is { Running: true, Brightness: > 0.3f }));
    }
}
