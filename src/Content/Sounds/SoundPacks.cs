using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Impacts;
using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Road;
using Duneshift.Content.Sounds.Signals;
using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Sounds;

/// <summary>Every sound at its level in the mix, in LUFS: the game plays all of them at a volume of 1.</summary>
internal sealed class SoundPacks : IPackSource
{
    private static readonly (string Name, double Level, double Peak, Func<Take> Make)[] m_Race =
    [
        ("Tyres", -26, -1.5, RoadNoise.Tyres),
        ("Wind", -26, -1.5, RoadNoise.Wind),
        ("Rain", -27, -1.5, Rain.Loop),
        ("PassSlow", -23, -13, () => PassingCar.Pass(14, 2.6f, 92)),
        ("Pass", -21, -12, () => PassingCar.Pass(28, 2.6f, 84)),
        ("PassFast", -20, -11, () => PassingCar.Pass(48, 2.4f, 78)),
        ("NitroStart", -16, -1.5, Nitro.Start),
        ("NitroLoop", -20, -1.5, Nitro.Burn),
        ("NitroEnd", -22, -1.5, Nitro.End),
        ("Hit", -19, -7, Hits.Bumper),
        ("Scrape", -21, -1.5, Hits.Scrape),
        ("Drift", -22, -1.5, Hits.Drift),
        ("Crash", -13, -1, Crash.Make),
        ("Glass", -22, -9, () => BreakingGlass.Make(1.6f)),
        ("Ready", -22, -6, () => MenuSounds.Beep(go: false)),
        ("Go", -18, -4, () => MenuSounds.Beep(go: true)),
    ];

    private static readonly (string Name, double Level, double Peak, Func<Take> Make)[] m_Menu =
    [
        ("Click", -34, -8, MenuSounds.Click),
        ("Back", -35, -8, MenuSounds.Back),
        ("Locked", -30, -8, MenuSounds.Locked),
        ("Coin", -32, -8, MenuSounds.Coin),
        ("Counting", -25, -6, MenuSounds.Counting),
        ("Money", -20, -1.5, MenuSounds.Money),
        ("Gold", -20, -1.5, MenuSounds.Gold),
        ("Diamond", -21, -1.5, MenuSounds.Diamond),
        ("Reward", -19, -1.5, Phrase.Reward),
        ("LevelUp", -18, -1.5, Phrase.LevelUp),
        ("Win", -16, -1.5, Phrase.Win),
        ("Lose", -20, -1.5, Phrase.Lose),
    ];

    public IEnumerable<PackRecipe> Recipes =>
    [
        new("sounds/race", pack => Build(pack, m_Race)),
        new("sounds/menu", pack => Build(pack, m_Menu)),
        new("sounds/garage", pack => pack.AddSound(GarageMusic.Make().Finish("Garage"))),
        new("sounds/result", pack => pack.AddSound(ResultMusic.Make().Finish("Result"))),
        new("sounds/intro", pack => pack.AddSound(IntroMusic.Make().Finish("Intro"))),
    ];

    private static void Build(PackWriter pack, (string Name, double Level, double Peak, Func<Take> Make)[] sounds) =>
        Parallel.ForEach(sounds, sound => pack.AddSound(sound.Make().Bring(sound.Level, sound.Peak).Finish(sound.Name)));
}
