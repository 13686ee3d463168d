using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Sounds;

namespace Duneshift.Game.Tests.Race;

public sealed class RaceSoundTests
{
    [Fact]
    public void After_the_finish_engine_and_road_fade_and_nothing_wakes_them()
    {
        var test = new TestRace();
        SettingsManager.Instance.SoundOn = false;
        test.Drive(6, car => car.TakeInputThrottle());
        Assert.True(Loudness(0.5f) > 0.02);
        test.Race.FinishGame();
        Assert.True(Loudness(0.2f) > 0.005, "It broke off.");
        test.Drive(2);
        Assert.Equal(0, Loudness(1));
        test.Host.StepUntil(() => test.Race.RaceState == EnRaceState.PostFinished, 600);
        Assert.Equal(0, Loudness(1));

        double Loudness(float seconds)
        {
            var heard = Mixer.Record();
            test.Drive(seconds);
            return Math.Sqrt(heard.Average(sample => (double)sample * sample));
        }
    }

    [Fact]
    public void Menus_find_all_their_sounds()
    {
        _ = new GameHost();
        var pack = PackLibrary.Load("sounds/menu")!;
        Assert.All(Enum.GetNames<MenuSound>(), name => Assert.True(pack.Has($"{name}.wav"), name));
    }
}
