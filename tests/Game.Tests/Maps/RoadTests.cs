using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Maps;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Race;

namespace Duneshift.Game.Tests.Maps;

public sealed class RoadTests
{
    [Fact]
    public void The_road_never_ends_and_the_world_moves_back_unnoticed()
    {
        var test = new TestRace();
        var race = test.Race;
        Assert.Equal([-2000, -1000, 0, 1000, 2000, 3000], race.Stages.Select(stage => stage.Object.Position.Z));
        var driven = test.Car.Position.Z;
        for (var i = 0; i < 500; i++)
        {
            test.Car.Position += new Vector3(0, 0, 15);
            driven += 15;
            test.Host.Step();
            var z = test.Car.Position.Z;
            Assert.True(z < 515);
            foreach (var seen in (ReadOnlySpan<float>)[z, z + 240])
                Assert.Contains(race.Stages, stage => MathF.Abs(stage.Object.Position.Z - seen) <= 500);
        }

        Assert.Equal(-6000, race.WorldOrigin);
        Assert.Equal(driven, test.Car.Position.Z - race.WorldOrigin, 400f);
        Assert.Equal(0, test.Errors);
    }

    [Fact]
    public void Both_players_of_a_race_can_start_on_the_same_stage()
    {
        var race = new TestRace().Race;
        MapStage[] before = [.. race.Stages];
        race.ReorderStages(2);
        Assert.Equal([before[2], before[3], before[4], before[5], before[0], before[1]], race.Stages);
        Assert.Equal([-2000, -1000, 0, 1000, 2000, 3000], race.Stages.Select(stage => stage.Object.Position.Z));
        Assert.Equal(race.Stages[0].Object, race.GetBackmostStage());
    }

    [Fact]
    public void Rain_changes_the_light_until_it_clears_up()
    {
        var test = new TestRace(() => (OnlineServicePF.WeatherEnabled, GameManager.DayStatus) = (true, DayStatus.Evening));
        // The first stage sets its own weather, so change it afterwards.
        test.Drive(0.5f);
        var clear = Surroundings.Current.AmbientLight;
        // Without a picture, light only settles when the next weather begins.
        Vector3 LightUntil(Weather next)
        {
            test.Drive(5);
            test.Race.Weather = next;
            return Surroundings.Current.AmbientLight;
        }

        test.Race.Weather = Weather.Rainy;
        Assert.NotEqual(clear, LightUntil(Weather.Clear));
        Assert.Equal(clear, LightUntil(Weather.Rainy));
    }

    [Fact]
    public void Rain_follows_its_clouds_and_brings_lightning_until_it_clears_up()
    {
        var test = new TestRace(() => OnlineServicePF.WeatherEnabled = true);
        var race = test.Race;
        // The first stage sets its own weather, so change it afterwards.
        test.Drive(0.5f);
        race.Weather = Weather.Clear;
        var flashes = 0;
        race.LightningOccured += () => flashes++;
        float Rain() => race.MovingWithUserOnlyZ!.Find("Fall/Rain")!.GetBelow<ParticleSource>()!.Rate;

        race.Weather = Weather.Rainy;
        test.Drive(3.9f);
        Assert.Equal((0, 0), (Rain(), flashes));
        test.Drive(0.2f);
        Assert.Equal((250, 1), (Rain(), flashes));
        test.Drive(14.1f);
        Assert.InRange(flashes, 2, 3);

        race.Weather = Weather.Clear;
        Assert.Equal(0, Rain());
        race.Weather = Weather.Rainy;
        race.Weather = Weather.Clear;
        test.Drive(5);
        Assert.Equal(0, Rain());
    }

    [Fact]
    public void Under_a_roof_it_rains_neither_around_the_car_nor_onto_its_windscreen()
    {
        var test = new TestRace(() => OnlineServicePF.WeatherEnabled = true);
        test.Drive(0.5f);
        test.Race.Weather = Weather.Rainy;
        test.Drive(6);
        Assert.Equal((true, true), Falls());

        var stage = test.Race.Stages.Find(stage => MathF.Abs(stage.Object.Position.Z - test.Car.Position.Z) <= 500)!;
        var place = test.Car.Position.Z - stage.Object.Position.Z;
        stage.Roofs.Add(new Vector2(place, place + 20));
        test.Drive(0.1f);
        Assert.Equal((false, false), Falls());
        test.DriveUntil(() => test.Car.Position.Z - stage.Object.Position.Z > place + 21);
        Assert.Equal((true, true), Falls());

        (bool Outside, bool OnScreen) Falls() => (
            test.Race.MovingWithUserOnlyZ!.Find("Fall/Rain")!.GetBelow<ParticleSource>() is { IsPlaying: true, Object.ActiveInTree: true },
            test.Car.WiperObject!.Find("RainParticles")!.Get<ParticleSource>()!.IsPlaying);
    }

    [Fact]
    public void It_rains_where_the_player_looks_from_also_after_a_crash()
    {
        var test = new TestRace();
        test.Cruise(150);
        test.Race.Crash(fatal: true);
        test.Drive(1);
        Assert.True(test.Race.CrashCam!.Position.Z > test.Car.Position.Z + 10);
        Assert.Equal(test.Race.CrashCam.Position.Z, test.Race.MovingWithUserOnlyZ!.Position.Z, 1f);
    }

    [Fact]
    public void Where_nothing_can_fall_no_rain_is_heard()
    {
        var test = new TestRace();
        test.Race.LightningOccured += () => Assert.Fail("Thunder in a clear sky");
        test.Race.Weather = Weather.Rainy;
        test.Drive(5);
        Assert.Equal(Weather.Clear, test.Race.Weather);
    }

    [Theory]
    [InlineData(Season.Winter, DayStatus.Night, 0x22)]
    [InlineData(Season.Autumn, DayStatus.Evening, 0x11)]
    [InlineData(Season.Summer, DayStatus.Day, 0)]
    public void Season_and_time_of_day_travel_as_one_number(Season season, DayStatus time, int code)
    {
        (GameManager.Season, GameManager.DayStatus) = (season, time);
        Assert.Equal(code, GameManager.GetEnvironmentCode());
        GameManager.GetEnvironmentFromCode(code, out var readSeason, out var readTime);
        Assert.Equal((season, time), (readSeason, readTime));
    }

    [Fact]
    public void New_players_drive_their_first_free_races_before_night()
    {
        _ = new GameHost(seed: 1);
        MapRepository.Instance.GetMapInfo(GameManager.MapName)!.TimesOfDayProbs = new ProbabilityItemModel { Probs = [1, 0, 0] };
        GameManager.UpdateEnvironmentByMap();
        Assert.Equal(DayStatus.Day, GameManager.DayStatus);
        Registry.EndlessPlayedCount = 3;
        GameManager.UpdateEnvironmentByMap();
        Assert.Equal(DayStatus.Night, GameManager.DayStatus);
    }

    [Fact]
    public void Better_quality_shows_more_of_a_stage()
    {
        var race = new TestRace().Race;
        int Shown() =>
            race.Stages[0].Get<StageQuality>()!.LodObjects.LODQualityObjects.Count(group => group.LODObjects[0].Active);
        foreach (var quality in Enum.GetValues<Quality>())
        {
            race.SetLODObjects(quality);
            Assert.Equal((int)quality, Shown());
        }
    }
}
