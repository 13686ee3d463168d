using System.Runtime.CompilerServices;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Garage;

namespace Duneshift.Game.Tests.StartUp;

public sealed class MemoryTests : GarageStory
{
    [Fact]
    public void A_garage_and_a_race_that_were_left_are_forgotten_and_so_is_the_whole_game_by_the_next()
    {
        ComeHome();
        var garage = CurrentScene();
        RaceScene.Register();
        SceneLoader.Load(GameManager.RaceSceneName);
        Wait(4);
        var race = CurrentScene();
        ComeHome();
        AssertForgotten(garage);
        AssertForgotten(race);

        var last = CurrentScene();
        _ = new GameHost();
        AssertForgotten(last);
    }

    /// <summary>In a method of its own: a debug build keeps what a method has seen until the method's end.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (string Name, WeakReference Object)[] CurrentScene() =>
        [.. Scene.Current.Roots.Select(root => (root.Name, new WeakReference(root)))];

    private static void AssertForgotten((string Name, WeakReference Object)[] scene)
    {
        GC.Collect();
        Assert.Empty(scene.Where(root => root.Object.IsAlive).Select(root => root.Name));
    }
}
