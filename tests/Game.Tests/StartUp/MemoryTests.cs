/*
 * Checks that scenes and packs which the game has left don't stay in memory. CurrentScene takes
 * weak references to the roots of a scene, the test moves on to another scene or a new host, and
 * AssertForgotten then looks for survivors. A scene must therefore be captured while it is current
 * and checked only after it was replaced. The pack test asks PackLibrary instead.
 */
using System.Runtime.CompilerServices;
using Duneshift.Engine.Controls;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Store;
using Duneshift.Game.Tests.Garage;

namespace Duneshift.Game.Tests.StartUp;

public sealed class MemoryTests : GarageStory
{
    [Fact]
    public void A_garage_and_a_race_that_were_left_are_forgotten_and_so_is_the_whole_game_by_the_next()
    {
        ComeHome();
        // Give a button the focus, which might keep it in memory.
        Press(Key.Down);
        var garage = CurrentScene();
        RaceScene.Register();
        SceneLoader.Load(GameManager.RaceSceneName);
        Wait(4);
        AssertForgotten(garage);
        var race = CurrentScene();
        ComeHome();
        AssertForgotten(race);

        var last = CurrentScene();
        _ = new GameHost();
        AssertForgotten(last);
    }

    [Fact]
    public void A_video_does_not_keep_the_screen_that_it_covered()
    {
        ComeHome();
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        SkipVideo();
        Assert.False(AdManager.Instance.IsShowing);
        var garage = CurrentScene();
        ComeHome();
        AssertForgotten(garage);
    }

    [Fact]
    public void A_race_holds_no_other_road_and_no_other_car()
    {
        ComeHome();
        // This pack is loaded by hand so that there is a car, other than the player's, for the
        // race to drop.
        PackLibrary.Load("emberjack");
        RaceScene.Register();
        // Map1 comes first, so its pack has to be gone once the race on Map2 has loaded.
        foreach (var map in (string[])["Map1", "Map2"])
        {
            GameManager.MapName = map;
            SceneLoader.Load(GameManager.RaceSceneName);
            Wait(4);
        }

        var own = Registry.CurrentCar.ToLowerInvariant();
        Assert.NotNull(PackLibrary.Loaded(own));
        Assert.NotNull(PackLibrary.Loaded("map2"));
        Assert.All(["emberjack", "map1"], other => Assert.Null(PackLibrary.Loaded(other)));
    }

    /// <summary>A separate method, since a debug build keeps a method's variables alive until its end.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (string Name, WeakReference Object)[] CurrentScene() =>
        [.. Scene.Current.Roots.Select(root => (root.Name, new WeakReference(root)))];

    /// <summary>
    /// Roots that are still reachable survive the forced collection. Their names were stored as
    /// plain strings, so a failure lists who was kept without the list itself keeping anybody.
    /// </summary>
    private static void AssertForgotten((string Name, WeakReference Object)[] scene)
    {
        GC.Collect();
        Assert.Empty(scene.Where(root => root.Object.IsAlive).Select(root => root.Name));
    }
}
