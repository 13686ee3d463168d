/*
 * Tests tweens and sequences by stepping a game host through time and reading back a plain number,
 * the gauge, that the tweens move. The steps are sixtieths of a second, so 75 of them are 1.25
 * seconds. Callbacks write words into a shared list, whose order and length show what ran and how
 * often. The host has to exist before a tween starts, and nothing moves until it steps.
 */
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Engine.Tweens;

namespace Duneshift.Engine.Tests.Tweens;

public sealed class TweenTests
{
    private readonly GameHost m_Host = new(seed: 1);
    private readonly Gauge m_Gauge = new();
    private readonly List<string> m_Calls = [];

    [Fact]
    public void A_sequence_plays_its_parts_in_order_and_calls_between_them()
    {
        // Laid out in seconds: the move to 10 fills 0 to 0.5, the pause 0.5 to 1 and the move by
        // -4 fills 1 to 1.5. The inserted callback counts from the start of the sequence, so it
        // comes before the appended one.
        new Sequence()
            .Append(MoveTo(10, 0.5f))
            .AppendCallback(() => m_Calls.Add($"at {m_Gauge.Value:0}"))
            .AppendInterval(0.5f)
            .Append(MoveBy(-4, 0.5f))
            .InsertCallback(0.25f, () => m_Calls.Add("quarter"))
            .OnCompleted(() => m_Calls.Add("completed"))
            .OnKilled(() => m_Calls.Add("over"));
        // 31 steps are just past 0.5 seconds, 56 are still within the pause, and 96 are beyond the
        // end at 1.5.
        m_Host.Step(31);
        Assert.Equal(["quarter", "at 10"], m_Calls);
        m_Host.Step(25);
        Assert.Equal(10, m_Gauge.Value);
        m_Host.Step(40);
        Assert.Equal(6, m_Gauge.Value, 0.001f);
        Assert.Equal(["quarter", "at 10", "completed", "over"], m_Calls);
    }

    [Fact]
    public void What_happens_at_the_very_end_happens()
    {
        // Adding up 0.05 many times gathers rounding errors, so fifty lengths are tried. The
        // longest takes 2.5 seconds or 150 steps, which leaves ten to spare.
        for (var i = 1; i <= 50; i++)
        {
            var sequence = new Sequence();
            for (var k = 0; k < i; k++) sequence.AppendInterval(0.05f);
            sequence.AppendCallback(() => m_Calls.Add("end"));
        }

        m_Host.Step(160);
        Assert.Equal(50, m_Calls.Count);
    }

    [Fact]
    public void Endless_loops_restart_or_swing_until_killed()
    {
        var other = new Gauge();
        var swing = MoveTo(1, 1).With(Ease.Linear).Loop(-1, LoopKind.Yoyo);
        new Sequence().Append(Tweening.To(other, g => g.Value, (g, v) => g.Value = v, 1, 1).With(Ease.Linear)).Loop();
        // After 1.25 seconds the swing is on its way back at 0.75, while the restarted sequence is
        // at 0.25 again.
        m_Host.Step(75);
        Assert.Equal(0.75f, m_Gauge.Value, 0.01f);
        Assert.Equal(0.25f, other.Value, 0.01f);
        // At 2.25 seconds the swing is in its third pass, going up again.
        m_Host.Step(60);
        Assert.Equal(0.25f, m_Gauge.Value, 0.01f);
        Assert.True(swing.IsPlaying);
        Tweening.Kill(m_Gauge);
        m_Host.Step(10);
        Assert.Equal(0.25f, m_Gauge.Value, 0.01f);
        Assert.Equal(0.41f, other.Value, 0.02f);
    }

    [Theory]
    [InlineData(false, 0.5f, "over")]
    [InlineData(true, 1f, "completed over")]
    public void Killing_stops_midway_or_jumps_to_the_end(bool complete, float value, string calls)
    {
        var tween = MoveTo(1, 1).With(Ease.Linear).OnCompleted(() => m_Calls.Add("completed")).OnKilled(() => m_Calls.Add("over"));
        m_Host.Step(30);
        tween.Kill(complete);
        // The second call meets a tween that is already over. It must neither move the value to
        // the end nor report anything again.
        tween.Kill(true);
        m_Host.Step(60);
        Assert.Equal(value, m_Gauge.Value, 0.001f);
        Assert.Equal(calls, string.Join(' ', m_Calls));
    }

    [Fact]
    public void A_paused_game_holds_the_worlds_tweens_but_not_those_of_the_interface()
    {
        var menu = new Gauge();
        MoveTo(1, 0.1f);
        Tweening.To(menu, g => g.Value, (g, v) => g.Value = v, 1, 0.1f, realTime: true);
        Clock.Scale = 0;
        m_Host.Step(20);
        Assert.Equal((0, 1), (m_Gauge.Value, menu.Value));
    }

    [Fact]
    public void A_tween_ends_with_the_object_that_it_moves()
    {
        var door = Scene.Current.Add("door");
        var tween = door.MoveTo(Vector3.UnitX, 10).Loop();
        m_Host.Step();
        // The tween loops, so only the end of its door can stop it here.
        door.Destroy();
        m_Host.Step();
        Assert.False(tween.IsPlaying);
    }

    private ValueTween<Gauge, float> MoveTo(float end, float seconds) =>
        Tweening.To(m_Gauge, g => g.Value, (g, v) => g.Value = v, end, seconds);

    /// <summary>
    /// Moves both parts of a vector by the same amount and writes back the first, so that a second
    /// value type is tested on the same gauge.
    /// </summary>
    private ValueTween<Gauge, Vector2> MoveBy(float amount, float seconds) =>
        Tweening.By(m_Gauge, g => new Vector2(g.Value), (g, v) => g.Value = v.X, new Vector2(amount), seconds);

    private sealed class Gauge
    {
        public float Value { get; set; }
    }
}
