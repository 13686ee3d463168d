/*
 * Checks the life of scenes: the order of component hooks, timers, copies, loading, routines and
 * places. Witness writes the name of each of its hooks into the static list m_Events, and the
 * tests step the host and compare that list with what they expect. The list is shared by all tests
 * here and is cleared in the constructor, which xunit runs anew for each test. Scene changes take
 * effect during a step, so the tests step the host after they ask for one.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Tests.Scenes;

public sealed class SceneTests
{
    /// <summary>
    /// Static, because Witness components are made by the scene and have no reference to the test.
    /// </summary>
    private static readonly List<string> m_Events = [];
    private readonly GameHost m_Host = new(seed: 1);

    public SceneTests() => m_Events.Clear();

    [Fact]
    public void Hooks_come_in_order_and_stop_while_switched_off()
    {
        var place = Scene.Current.Add("place");
        var witness = place.Add<Witness>();
        m_Host.Step(2);
        place.Active = false;
        m_Host.Step(2);
        place.Active = true;
        m_Host.Step();
        witness.Destroy();
        m_Host.Step();
        // The two frames while switched off leave no entry. Switching on again enables but does
        // not start a second time, and destroying disables first. Physics steps are filtered out,
        // as they do not fall into each frame.
        Assert.Equal(
            ["created", "enabled", "started", "frame", "late", "frame", "late", "disabled", "enabled", "frame", "late",
                "disabled", "destroyed"],
            m_Events.Where(e => e != "step"));
    }

    [Fact]
    public void What_a_frame_switches_on_has_started_and_taken_its_place_before_the_picture()
    {
        var place = Scene.Current.Add("place");
        // Switched off before the Witness is added, so that none of its hooks has run when the
        // timer fires.
        place.Active = false;
        place.Add<Witness>();
        Timers.AfterReal(0, () => place.Active = true);
        m_Host.Step();
        // The object misses the "frame" hook of the frame that switches it on, but is started and
        // gets its "late" hook before that frame ends.
        Assert.Equal(["created", "enabled", "started", "late"], m_Events);
    }

    [Fact]
    public void Five_physics_steps_fall_into_six_frames()
    {
        Scene.Current.Add("place").Add<Witness>();
        m_Host.Step(60);
        // 60 frames at five steps in six make 50. One step may fall just beyond the last frame.
        Assert.InRange(m_Events.Count(e => e == "step"), 49, 50);
    }

    [Fact]
    public void A_paused_game_lets_real_time_pass()
    {
        var scaled = false;
        var real = false;
        Clock.Scale = 0;
        Timers.After(0.1f, () => scaled = true);
        Timers.AfterReal(0.1f, () => real = true);
        // 30 frames are half a second, well beyond both delays of 0.1 seconds. With a scale of 0
        // the scaled timer sees none of it.
        m_Host.Step(30);
        Assert.True(real);
        Assert.False(scaled);
        Clock.Scale = 1;
        m_Host.Step(30);
        // The timer was held back, not dropped: it runs out once the clock moves again.
        Assert.True(scaled);
    }

    [Fact]
    public void A_copy_refers_to_itself_and_not_to_its_template()
    {
        var template = new SceneObject("car");
        var wheel = new SceneObject("wheel", template);
        // One reference stands alone and one is in a list, since a copy has to redirect both
        // kinds.
        template.Add<Holder>(h => (h.Wheel, h.Wheels) = (wheel, [wheel]));
        Assert.Empty(m_Events);

        var copy = Scene.Current.Add(template.Copy());
        var holder = copy.Get<Holder>()!;
        Assert.Same(copy.Find("wheel"), holder.Wheel);
        Assert.Same(copy.Find("wheel"), Assert.Single(holder.Wheels));
        // The list must be a new one as well, or a change to the copy's wheels would change the
        // template's.
        Assert.NotSame(template.Get<Holder>()!.Wheels, holder.Wheels);
    }

    [Fact]
    public void A_new_scene_replaces_all_but_what_is_kept()
    {
        SceneLoader.Register("next", scene => scene.Add("arrival"));
        var old = Scene.Current.Add("old");
        var kept = Scene.Current.Add("kept");
        kept.KeepAcrossLoads();
        SceneLoader.Load("next");
        // Load() only notes the wish. The old scene lives on until the next step replaces it.
        Assert.True(old.Exists());
        m_Host.Step();
        Assert.False(old.Exists());
        Assert.True(kept.Exists());
        Assert.NotNull(Scene.Current.Find("arrival"));
    }

    [Fact]
    public void A_scene_in_the_wings_does_not_run_until_it_may()
    {
        SceneLoader.Register("next", scene => scene.Add("place").Add<Witness>());
        var load = SceneLoader.LoadAsync("next");
        load.MayActivate = false;
        m_Host.Step(5);
        // The scene is fully loaded but held back, so not even "created" has been reported.
        Assert.Equal(1, load.Progress);
        Assert.Empty(m_Events);
        load.MayActivate = true;
        m_Host.Step(2);
        Assert.True(load.Done);
        Assert.Contains("frame", m_Events);
    }

    [Fact]
    public void An_additive_scene_runs_beside_the_main_one_until_it_is_unloaded_or_replaced()
    {
        SceneLoader.Register("main", _ => { });
        SceneLoader.Register("room", scene => scene.Add("place").Add<Witness>());
        var main = Scene.Current;
        var room = SceneLoader.LoadAdditive("room");
        m_Host.Step(2);
        // An additive scene runs without becoming the current one, so code that adds to
        // Scene.Current still reaches the main scene.
        Assert.Same(main, Scene.Current);
        Assert.Contains("frame", m_Events);
        SceneLoader.Unload(room);
        m_Host.Step();
        Assert.Equal("destroyed", m_Events[^1]);

        SceneLoader.LoadAdditive("room");
        m_Host.Step(2);
        // Loading a main scene also ends the additive ones, without a call to Unload().
        SceneLoader.Load("main");
        m_Host.Step(2);
        Assert.Equal("destroyed", m_Events[^1]);
        Assert.Empty(SceneLoader.AdditiveScenes);
    }

    [Fact]
    public void A_routine_waits_by_the_right_clock_and_ends_with_its_object()
    {
        var place = Scene.Current.Add("place");
        place.Add<Witness>().StartRoutine(Story());
        // Seven frames are enough for a physics step but far less than the 0.5 seconds, or 30
        // frames, of the second wait.
        m_Host.Step(7);
        Assert.Equal(["begin", "step passed"], m_Events.Where(e => e is "begin" or "step passed" or "end"));
        place.Active = false;
        // 60 frames would outlast the wait, so a missing "end" means that the routine ended with
        // its object.
        m_Host.Step(60);
        Assert.DoesNotContain("end", m_Events);

        static IEnumerator<Wait?> Story()
        {
            m_Events.Add("begin");
            yield return Wait.Step;
            m_Events.Add("step passed");
            yield return Wait.Seconds(0.5f);
            m_Events.Add("end");
        }
    }

    [Fact]
    public void A_routine_whose_condition_fails_ends_alone()
    {
        var witness = Scene.Current.Add("place").Add<Witness>();
        // The exception must neither leave Step() nor stop the other routine of the same
        // component.
        var faulty = witness.StartRoutine(WaitFor(() => throw new InvalidOperationException("on purpose")));
        // After two frames the list holds at most nine entries: three from the start and up to
        // three a frame. The condition therefore becomes true only during the next ten.
        var sound = witness.StartRoutine(WaitFor(() => m_Events.Count > 10));
        m_Host.Step(2);
        Assert.True(faulty.Done);
        Assert.False(sound.Done);
        m_Host.Step(10);
        Assert.True(sound.Done);

        static IEnumerator<Wait?> WaitFor(Func<bool> condition)
        {
            yield return Wait.Until(condition);
        }
    }

    [Fact]
    public void Places_follow_their_parents_and_angles_read_back()
    {
        var parent = new SceneObject("parent") { LocalPosition = new Vector3(1, 0, 0), LocalEuler = new Vector3(0, 90, 0) };
        var child = new SceneObject("child", parent) { LocalPosition = new Vector3(0, 0, 2) };
        // A quarter turn about the upright axis turns the child's z into x, so it stands at 1 + 2
        // = 3.
        Assert.Equal(0, Vector3.Distance(new Vector3(3, 0, 0), child.Position), 1e-4f);
        // 330 has to come back as 330, not as the equal angle -30.
        child.Euler = new Vector3(10, 20, 330);
        Assert.Equal(0, Vector3.Distance(new Vector3(10, 20, 330), child.Euler), 1e-2f);
    }

    public sealed class Witness : Component
    {
        protected internal override void OnCreated() => m_Events.Add("created");

        protected internal override void OnEnabled() => m_Events.Add("enabled");

        protected internal override void OnStarted() => m_Events.Add("started");

        protected internal override void OnFrame() => m_Events.Add("frame");

        protected internal override void OnLateFrame() => m_Events.Add("late");

        protected internal override void OnPhysicsStep() => m_Events.Add("step");

        protected internal override void OnDisabled() => m_Events.Add("disabled");

        protected internal override void OnDestroyed() => m_Events.Add("destroyed");
    }

    public sealed class Holder : Component
    {
        public SceneObject? Wheel { get; set; }

        public List<SceneObject> Wheels { get; set; } = [];
    }
}
