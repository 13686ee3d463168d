/*
 * Checks what the mixer plays by recording its output while the host steps. Mixer.Record() returns
 * a list that grows with each step and holds left and right samples in turn, so an even index is
 * the left ear. A later Record() ends the earlier list, which some tests use to separate phases.
 * The sounds are sine tones from Tone(), whose exact pitch, length and strength let the tests
 * compute what should be heard. 60 steps make a second.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;

namespace Duneshift.Engine.Tests.Sounds;

public sealed class MixerTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly SoundSource m_Source = Scene.Current.Add("source").Add<SoundSource>();

    [Fact]
    public void A_loop_plays_on_at_its_pitch_without_a_seam()
    {
        // 480 hertz over 0.1 seconds are 48 whole waves, so the end of the loop fits its start.
        m_Source.Sound = Tone(480, 0.1f);
        m_Source.Loops = true;
        m_Source.Pitch = 2;
        m_Source.Play();
        var heard = Mixer.Record();
        m_Host.Step(60);
        var left = heard.Where((_, i) => i % 2 == 0).Skip(1000).ToArray();
        // Counts the upward passes through zero, one for each wave. At double pitch, 480 hertz
        // become 960.
        var crossings = left.Zip(left.Skip(1)).Count(pair => pair.First < 0 && pair.Second >= 0);
        Assert.InRange(crossings / (left.Length / (float)Mixer.Rate), 950, 970);
        // A sine of strength 0.3 changes by at most 0.3 × τ × 960 / Mixer.Rate between samples. A
        // jump at the seam would stand out above that.
        Assert.True(left.Zip(left.Skip(1)).Max(pair => MathF.Abs(pair.First - pair.Second)) < 0.04f);
    }

    [Fact]
    public void A_pile_of_loud_sounds_never_clips()
    {
        // Together the twenty tones could reach 18, far beyond full scale. The lower bound below
        // makes sure that they are not simply muted.
        for (var i = 0; i < 20; i++) m_Source.PlayOnce(Tone(220 + i * 40, 0.5f, strength: 0.9f));
        var heard = Mixer.Record();
        m_Host.Step(40);
        Assert.InRange(heard.Max(MathF.Abs), 0.5f, 0.96f);
    }

    [Fact]
    public void The_pause_holds_the_game_but_not_its_menus()
    {
        var menu = Scene.Current.Add("menu").Add<SoundSource>();
        menu.IgnoresPause = true;
        m_Source.PlayOnce(Tone(400, 0.2f));
        menu.PlayOnce(Tone(400, 0.2f));
        Mixer.Paused = true;
        // Half a second, more than twice the length of the tones, so a source that still plays has
        // really been held.
        m_Host.Step(30);
        Assert.True(m_Source.IsPlaying);
        Assert.False(menu.IsPlaying);
        Mixer.Paused = false;
        m_Host.Step(30);
        Assert.False(m_Source.IsPlaying);
    }

    [Fact]
    public void What_starts_is_held_or_stops_in_mid_wave_makes_no_click()
    {
        // A quarter wave is missing, so the tone begins at its peak of 0.3. Without a fade, the
        // start would be a jump of that size.
        m_Source.Sound = Tone(200, 2, turn: 0.25f);
        m_Source.Loops = true;
        m_Source.Play();
        var heard = Mixer.Record();
        m_Host.Step(5);
        Mixer.Paused = true;
        m_Host.Step(5);
        Assert.Equal(0, heard[^1]);
        Mixer.Paused = false;
        m_Host.Step(5);
        m_Source.Stop();
        // The source counts as stopped at once, although its sound still fades out in the steps
        // that follow.
        Assert.False(m_Source.IsPlaying);
        m_Host.Step(5);
        Assert.Equal(0, heard[^1]);
        // The tone itself changes by 0.008 from sample to sample.
        var left = heard.Where((_, i) => i % 2 == 0).ToArray();
        // The lower bound proves that the tone was heard at all.
        Assert.InRange(left.Zip(left.Skip(1)).Max(pair => MathF.Abs(pair.First - pair.Second)), 0.005f, 0.01f);
    }

    [Fact]
    public void Until_a_new_scene_is_visible_its_sounds_wait_and_the_last_music_plays_on()
    {
        var music = Scene.Current.Add("music").Add<SoundSource>(source => (source.Loops, source.IgnoresPause) = (true, true));
        music.Sound = Tone(400, 1);
        var heard = Mixer.Record();
        music.Play();
        m_Host.Step(5);
        Mixer.AwaitsPicture = true;
        // Stopped while the picture is awaited, the music is still heard below, and falls silent
        // once AwaitsPicture is cleared.
        music.Stop();
        m_Source.PlayOnce(Tone(400, 0.2f));
        m_Host.Step(30);
        // The tone lasts 0.2 seconds and would be over after these 30 frames, so it has not begun
        // to run.
        Assert.True(m_Source.IsPlaying);
        Assert.InRange(heard.TakeLast(2000).Max(), 0.01f, 1);
        Mixer.AwaitsPicture = false;
        m_Host.Step(30);
        Assert.False(m_Source.IsPlaying);
        Assert.Equal(0, heard[^1]);
    }

    [Fact]
    public void A_shared_race_that_begins_in_a_minimised_window_saves_no_sounds_up()
    {
        var window = new Window();
        var horn = Scene.Current.Add("horn").Add<SoundSource>();
        Mixer.Record();
        Clock.IsShared = Mixer.AwaitsPicture = true;
        horn.PlayOnce(Tone(400, 0.2f));
        for (var frame = 0; frame < 30; frame++) window.RunMinimised();
        // In a shared game the horn runs out even though AwaitsPicture is set. Otherwise, sounds
        // would pile up and start together when the window returns.
        Assert.False(horn.IsPlaying);
    }

    [Fact]
    public void A_tunnel_echoes_the_road_but_no_menus_and_falls_silent_behind_it()
    {
        var menu = Scene.Current.Add("menu").Add<SoundSource>();
        menu.IgnoresPause = true;
        Mixer.Echo = 1;
        var heard = Mixer.Record();
        m_Host.Step(30);
        menu.PlayOnce(Tone(400, 0.1f));
        // 12 frames are 0.2 seconds, twice the length of the tone. What can still be heard after
        // them is echo alone.
        m_Host.Step(12);
        Assert.Equal(0, heard[^1]);
        m_Source.PlayOnce(Tone(400, 0.1f));
        m_Host.Step(12);
        Assert.InRange(Loudest(heard), 0.01f, 0.5f);
        Mixer.Echo = 0;
        m_Host.Step(6);
        // Echo = 0 does not cut off what is already echoing: it dies away and is gone three
        // seconds later.
        Assert.InRange(Loudest(heard), 0.001f, 0.25f);
        m_Host.Step(180);
        Assert.Equal(0, Loudest(heard));
    }

    [Fact]
    public void A_sound_keeps_to_its_side_and_fades_with_distance()
    {
        Scene.Current.Add("ears").Add<SoundListener>();
        m_Source.Range = 100;
        m_Source.Sound = Tone(400, 1);
        m_Source.Object.Position = new Vector3(5, 0, 0);
        m_Source.Play();
        var near = Mixer.Record();
        m_Host.Step(10);
        var far = Mixer.Record();
        m_Source.Object.Position = new Vector3(60, 0, 0);
        m_Host.Step(10);
        // The source stays at 60, but now keeps its full loudness up to that distance.
        m_Source.FullRange = 60;
        var carrying = Mixer.Record();
        m_Host.Step(10);
        Assert.True(Loudness(near, 1) > 2 * Loudness(near, 0));
        // The last 2000 values are 1000 samples for each ear. Taking the end leaves out the change
        // from the former loudness.
        Assert.True(Loudness(near, 1) > 4 * Loudness([.. far.TakeLast(2000)], 1));
        Assert.True(Loudness([.. carrying.TakeLast(2000)], 1) > 4 * Loudness([.. far.TakeLast(2000)], 1));
    }

    [Fact]
    public void Engines_step_back_for_a_horn_until_its_end_whatever_else_sounds()
    {
        var engine = Scene.Current.Add("engine").Add<SoundSource>(source => (source.Loops, source.Group) = (true, "road"));
        engine.Sound = Tone(400, 1);
        engine.Play();
        // The others play on the right, so that the left ear hears the engine alone.
        var hit = Scene.Current.Add("hit").Add<SoundSource>(source => (source.Covers, source.CoversBy, source.Pan) = ("road", 12, 1));
        (m_Source.Covers, m_Source.CoversBy, m_Source.Pan) = ("road", 6, 1);
        m_Source.Sound = Tone(400, 10);
        // The engine by itself is the measure for the two ratios below.
        var alone = Hear();
        m_Source.Play();
        hit.PlayOnce(Tone(400, 0.1f));
        m_Host.Step(180);
        // The hit ended long ago, but the horn still plays. Its 6 leaves about half of the engine,
        // as decibels do. The hit's 12 would leave a quarter, and a cover lifted with the hit
        // would leave all.
        Assert.InRange(Hear() / alone, 0.45f, 0.55f);
        m_Source.Stop();
        m_Host.Step(180);
        Assert.InRange(Hear() / alone, 0.95f, 1.05f);

        float Hear()
        {
            var heard = Mixer.Record();
            m_Host.Step(30);
            return Loudness(heard, 0);
        }
    }

    [Fact]
    public void Sounds_survive_their_file()
    {
        var sound = Sound.FromSamples("beep", [0, 0.5f, -1, 1], [1, 0, 0, -0.5f]);
        var read = SoundFile.Read("beep", SoundFile.Write(sound));
        Assert.Equal(sound.Samples, read.Samples);
        // A file that is cut short must be refused, not read as a shorter sound.
        Assert.Throws<InvalidDataException>(() => SoundFile.Read("cut", SoundFile.Write(sound)[..46]));
    }

    private sealed class Window : GameHost
    {
        public void RunMinimised()
        {
            // Steps only if the host does not choose to pause for the minimised window, as a
            // window's loop would.
            if (!PauseWhile(isMinimized: true, Clock.FrameLength)) Step();
        }
    }

    /// <summary>
    /// The root mean square of one ear: side 0 is left and 1 is right. The list must not be empty,
    /// or Average throws.
    /// </summary>
    private static float Loudness(List<float> heard, int side) =>
        MathF.Sqrt(heard.Where((_, i) => i % 2 == side).Average(sample => sample * sample));

    /// <summary>Of the last tenth of a second.</summary>
    private static float Loudest(List<float> heard) => heard.TakeLast(Mixer.Rate / 5).Max(MathF.Abs);

    /// <param name="turn">The part of a wave that is missing at the start.</param>
    private static Sound Tone(float hertz, float seconds, float strength = 0.3f, float turn = 0)
    {
        var samples = new float[(int)(seconds * Mixer.Rate)];
        // The bracket counts in waves, so a turn of 0.25 starts at the peak. A tone loops without
        // a seam if hertz times seconds is a whole number.
        for (var i = 0; i < samples.Length; i++) samples[i] = strength * MathF.Sin((i * hertz / Mixer.Rate + turn) * MathF.Tau);
        return Sound.FromSamples("tone", samples);
    }
}
