/*
 * Lists the game's sounds and turns them into five packs. The two tables pair a name with a target
 * level, a peak and a function that makes the sound; Build renders a whole table, brings each take
 * to its level and stores it under its name. The three music packs hold one piece each and skip
 * that levelling, as ResultMusic, for one, masters its own mix.
 */
using Duneshift.Content.Building;
using Duneshift.Content.Sounds.Horns;
using Duneshift.Content.Sounds.Impacts;
using Duneshift.Content.Sounds.Music;
using Duneshift.Content.Sounds.Road;
using Duneshift.Content.Sounds.Signals;
using Duneshift.Content.Sounds.Synthesis;
using Duneshift.Engine.Packs;

namespace Duneshift.Content.Sounds;

/// <summary>All sounds, with their loudness in LUFS. The game plays them all at a volume of 1.</summary>
internal sealed class SoundPacks : IPackSource
{
    /// <summary>
    /// The entries hold functions, so nothing is synthesized until Build calls them. PassingCar
    /// takes the closing speed, the distance and the engine pitch: faster passes are given a lower
    /// pitch and a higher level.
    /// </summary>
    private static readonly (string Name, double Level, double Peak, Func<Take> Make)[] m_Race =
    [
        ("Tyres", -26, -1.5, RoadNoise.Tyres),
        ("Wind", -26, -1.5, RoadNoise.Wind),
        ("Rain", -27, -13, Rain.Loop),
        ("PassSlow", -23, -13, () => PassingCar.Pass(14, 2.6f, 92)),
        ("Pass", -21, -12, () => PassingCar.Pass(28, 2.6f, 84)),
        ("PassFast", -20, -11, () => PassingCar.Pass(48, 2.4f, 78)),
        ("NitroStart", -16, -1.5, Nitro.Start),
        ("NitroLoop", -20, -1.5, Nitro.Burn),
        ("NitroEnd", -22, -1.5, Nitro.End),
        ("Hit", -19, -7, Hits.Bumper),
        ("Drift", -22, -1.5, Hits.Drift),
        ("Crash", -15, -3, Crash.Make),
        ("Thunder", -25, -8, () => Voices.Thunder(4.2f).Outdoors(0.6f, 2.2f).Edges(1, 900)),
        ("Combo", -21, -6, MenuSounds.Combo),
        ("Reward", -19, -1.5, Phrase.Reward),
        ("Ready", -22, -6, () => MenuSounds.Beep(go: false)),
        ("Go", -18, -4, () => MenuSounds.Beep(go: true)),
    ];

    /// <summary>
    /// Tick is the same beep as Ready in the race table, only 7 LUFS quieter.
    /// </summary>
    private static readonly (string Name, double Level, double Peak, Func<Take> Make)[] m_Menu =
    [
        ("Click", -27, -6, MenuSounds.Click),
        ("Locked", -26, -6, MenuSounds.Locked),
        ("Tick", -29, -8, () => MenuSounds.Beep(go: false)),
        ("Coin", -26, -5, MenuSounds.Coin),
        ("Money", -20, -1.5, MenuSounds.Money),
        ("Gold", -20, -1.5, MenuSounds.Gold),
        ("Diamond", -21, -1.5, MenuSounds.Diamond),
        ("Garage", -24, -1.5, ScreenSounds.Garage),
        ("NextCar", -24, -1.5, ScreenSounds.NextCar),
        ("DoorOpen", -27, -5, CarDoor.Open),
        ("DoorClose", -24, -3, CarDoor.Close),
        ("Upgrade", -17.5, -1.5, ScreenSounds.Upgrade),
        ("Paint", -23, -1.5, ScreenSounds.Paint),
        ("Gift", -19, -1.5, ScreenSounds.Gift),
        ("LevelUp", -18, -1.5, Phrase.LevelUp),
        ("NewBest", -18, -1.5, Phrase.NewBest),
        ("Search", -30, -8, ScreenSounds.Search),
        ("Found", -18, -1.5, ScreenSounds.Found),
        ("Chat", -26, -5, ScreenSounds.Chat),
        ("Win", -18, -1.5, Phrase.Win),
        ("Draw", -19, -1.5, Phrase.Draw),
        ("Lose", -20, -1.5, Phrase.Lose),
    ];

    /// <summary>
    /// Each read creates new recipes, but their work waits inside the lambdas until a pack is
    /// written.
    /// </summary>
    public IEnumerable<PackRecipe> Recipes =>
    [
        new("sounds/race", pack => Build(pack, m_Race)),
        new("sounds/menu", pack => Build(pack, m_Menu)),
        new("sounds/garage", pack => pack.AddSound(GarageMusic.Make().Finish("Garage"))),
        new("sounds/result", pack => pack.AddSound(ResultMusic.Make().Finish("Result"))),
        new("sounds/intro", pack => pack.AddSound(IntroMusic.Make().Finish("Intro"))),
    ];

    /// <summary>
    /// Sounds are made on several threads and added in no fixed order, so AddSound must accept
    /// concurrent calls and a Make function must not share noise or filters with another. The call
    /// returns only when all are done.
    /// </summary>
    private static void Build(PackWriter pack, (string Name, double Level, double Peak, Func<Take> Make)[] sounds) =>
        Parallel.ForEach(sounds, sound => pack.AddSound(sound.Make().Bring(sound.Level, sound.Peak).Finish(sound.Name)));
}
