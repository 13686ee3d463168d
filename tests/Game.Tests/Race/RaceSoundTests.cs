using Duneshift.Engine;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Game.Backend;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Tests.Race;

public sealed class RaceSoundTests
{
    [Fact]
    public void After_the_finish_engine_and_road_fade_and_nothing_wakes_them()
    {
        var test = new TestRace();
        SettingsManager.Instance.SoundOn = false;
        test.Drive(6, car => car.TakeInputThrottle());
        Assert.True(Loudness(test, 0.5f) > 0.02);
        test.Race.FinishGame();
        Assert.True(Loudness(test, 0.2f) > 0.005, "It broke off.");
        test.Drive(2);
        Assert.Equal(0, Loudness(test, 1));
        test.Host.StepUntil(() => test.Race.RaceState == EnRaceState.PostFinished, 600);
        Assert.Equal(0, Loudness(test, 1));
    }

    [Fact]
    public void The_engine_answers_the_throttle_before_the_first_gear_change()
    {
        var test = new TestRace();
        test.Drive(0.8f, car => car.TakeInputThrottle());
        var engine = test.Car.EngineSound;
        var heard = Maths.Lerp(engine.idleRpm, engine.maxRpm, Maths.InverseLerp(engine.idlePitch, engine.maxPitch, engine.audioSource!.Pitch));
        Assert.Equal(1, test.Car.Gear);
        Assert.InRange(heard - test.Car.EngineRPM, 0.8f * engine.throttleRpmBoost, 1.1f * engine.throttleRpmBoost);
    }

    [Fact]
    public void A_failed_challenge_is_heard()
    {
        var test = new TestRace(() => RaceContext.Choose(RaceKind.Challenge));
        SettingsManager.Instance.SoundOn = false;
        test.Drive(4);
        test.Race.FinishGame();
        // Engine and road have faded by then.
        test.Drive(1.5f);
        Assert.True(Loudness(test, 1) > 0.02);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void A_passing_car_is_loudest_when_the_cars_are_level(int lane, bool isDodged)
    {
        var test = new TestRace(traffic: true);
        Scene.Current.Find("DrivingNoise")!.Active = false;
        CarAI? other = null;
        for (var frame = 0; frame < 480; frame++) Step();
        test.Car.EngineSound.audioSource!.Enabled = false;
        other = test.Race.Traffic[0];
        other.ResetActivateCar(lane, test.Car.Position.Z + 60);

        var heard = Mixer.Record();
        var (loudest, loudestWay) = (0f, float.NaN);
        for (var frame = 0; frame < 180; frame++)
        {
            heard.Clear();
            // The player steers around it half a second before they would collide.
            var isStraightAhead = isDodged && other.Position.Z - test.Car.Position.Z > 15;
            other.Position = other.Position with { X = isStraightAhead ? test.Car.Position.X : test.Race.Map!.Lanes[lane] };
            Step();
            var level = heard.Sum(MathF.Abs);
            if (level > loudest) (loudest, loudestWay) = (level, other.Position.Z - test.Car.Position.Z);
        }

        // At most a tenth of a second apart.
        Assert.InRange(loudestWay, -6, 6);

        void Step()
        {
            foreach (var car in test.Race.Traffic)
                if (car != other) car.Object.Active = false;
            test.Drive(1 / 60f, car => car.TakeInputThrottle());
        }
    }

    [Fact]
    public void Rain_is_heard_while_it_falls_onto_the_car()
    {
        var test = new TestRace(() => OnlineServicePF.WeatherEnabled = true);
        var rain = Scene.Current.Find("DrivingNoise")!.Find("Rain")!.Get<SoundSource>()!;
        test.Drive(0.5f);
        test.Race.Weather = Weather.Rainy;
        test.Drive(3.9f);
        Assert.Equal(0, rain.Volume);
        test.Drive(2.5f);
        Assert.InRange(rain.Volume, 1, 2);

        var stage = test.Race.Stages.Find(stage => MathF.Abs(stage.Object.Position.Z - test.Car.Position.Z) <= 500)!;
        stage.Roofs.Add(new Vector2(-1000, 1000));
        test.Drive(0.3f);
        Assert.Equal(0, rain.Volume);
    }

    [Fact]
    public void The_engine_steps_back_for_thunder_not_for_its_lightning()
    {
        var test = new TestRace(() => OnlineServicePF.WeatherEnabled = true);
        Scene.Current.Find("DrivingNoise")!.Active = false;
        test.Drive(0.5f);
        var hasFlashed = false;
        test.Race.LightningOccured += () => hasFlashed = true;
        test.Race.Weather = Weather.Rainy;
        test.Drive(3.8f);
        Assert.False(hasFlashed);
        var before = Loudness(test, 0.25f);
        test.Host.StepUntil(() => hasFlashed, 60);
        // Thunder follows after 0.3 s at the earliest.
        Assert.InRange(Loudness(test, 0.25f) / before, 0.9, 1.1);
    }

    [Fact]
    public void A_nitro_flame_that_flickers_is_no_louder_than_a_steady_one()
    {
        var test = new TestRace();
        Scene.Current.Find("DrivingNoise")!.Active = false;
        var sounds = test.Race.Sounds;
        test.Car.EngineSound.audioSource!.Enabled = false;
        sounds.BurnNitro();
        test.Drive(2);
        var steady = Loudness(test, 1);
        var heard = Mixer.Record();
        for (var frame = 0; frame < 60; frame++)
        {
            if (frame % 3 == 0) sounds.StopNitro();
            else sounds.BurnNitro();
            test.Drive(1 / 60f);
        }

        Assert.InRange(Math.Sqrt(heard.Average(sample => (double)sample * sample)) / steady, 0, 1.2);
    }

    [Fact]
    public void Music_that_began_with_an_offer_plays_on_into_the_result()
    {
        var test = new TestRace();
        SettingsManager.Instance.SfxOn = false;
        var heard = Mixer.Record();
        test.Race.PauseFake();
        // The piece is read in the background, which frames without a picture may outrun.
        Assert.True(SpinWait.SpinUntil(() => test.Host.StepUntil(IsHeard, 60), TimeSpan.FromSeconds(60)));
        test.Race.ResumeFake();
        test.Race.FinishGame();
        for (var quarter = 0; quarter < 40; quarter++)
        {
            test.Drive(0.25f);
            Assert.True(IsHeard(), $"Silence after {quarter / 4f} s.");
        }

        Assert.Equal(EnRaceState.PostFinished, test.Race.RaceState);

        bool IsHeard()
        {
            var isHeard = heard.Any(sample => MathF.Abs(sample) > 0.0001f);
            heard.Clear();
            return isHeard;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_long_horn_stays_silent_after_the_offer_to_drive_on(bool drivesOn)
    {
        var test = new TestRace();
        var horn = test.Car.HornSound!;
        horn.Sound = new Sound("Long", new short[10 * Mixer.Rate], channels: 1);
        test.Car.Horn();
        test.Drive(1);
        Assert.True(horn.IsPlaying);
        test.Race.PauseFake();
        test.Drive(1);
        if (drivesOn) test.Race.ResumeFake();
        else test.Race.FinishGame();
        test.Drive(0.1f);
        Assert.False(horn.IsPlaying);
    }

    [Fact]
    public void No_fanfare_goes_on_after_its_scene()
    {
        var test = new TestRace();
        SoundManager.Instance.Celebrate(MenuSound.Win);
        test.Drive(0.2f);
        SceneLoader.Register("elsewhere", _ => { });
        SceneLoader.Load("elsewhere");
        test.Host.Step(60);
        var heard = Mixer.Record();
        test.Host.Step(30);
        Assert.All(heard, sample => Assert.Equal(0, sample));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refused_press_makes_no_click(bool clicksFirst)
    {
        var host = new GameHost();
        var sounds = SoundManager.Instance;
        var refusal = Hear(() => sounds.Play(MenuSound.Locked));
        Assert.Contains(refusal, sample => sample > 0.05f);
        Assert.Equal(refusal, Hear(() =>
        {
            if (clicksFirst) sounds.PlayButtonClick();
            sounds.Play(MenuSound.Locked);
            if (!clicksFirst) sounds.PlayButtonClick();
        }));

        List<float> Hear(Action press)
        {
            var heard = Mixer.Record();
            press();
            // Until it has faded, in whole blocks of the mixer.
            host.Step(18);
            return heard;
        }
    }

    [Fact]
    public void Menus_find_all_their_sounds()
    {
        _ = new GameHost();
        var pack = PackLibrary.Load("sounds/menu")!;
        Assert.All(Enum.GetNames<MenuSound>(), name => Assert.True(pack.Has($"{name}.wav"), name));
    }

    private static double Loudness(TestRace test, float seconds)
    {
        var heard = Mixer.Record();
        test.Drive(seconds);
        return Math.Sqrt(heard.Average(sample => (double)sample * sample));
    }
}
