/*
 * Runs a list of entries, each a tween or a callback with its start and end, as if it were one
 * tween. The constructor enters the sequence in Tweening, whose frame loop drops tweens marked
 * InSequence, so that they move only through the entries here. Delay and rounds must be set on a
 * tween before it is added, because Insert reads its total length once.
 */
namespace Duneshift.Engine.Tweens;

/// <summary>Tweens, pauses and callbacks on a common timeline.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Entry> m_Entries = [];
    private float m_Duration;
    private float m_LastStart;

    public Sequence() => Tweening.Start(this);

    internal override float Duration => m_Duration;

    /// <summary>A sequence without its own target ends when the targets of all its tweens are destroyed.</summary>
    internal override bool TargetIsGone
    {
        get
        {
            if (Target != null) return base.TargetIsGone;
            var anyGone = false;
            foreach (var entry in m_Entries)
            {
                // Callbacks have no target and do not count, so a sequence of callbacks alone is
                // not taken for gone.
                if (entry.Tween == null) continue;
                if (!entry.Tween.TargetIsGone) return false;
                anyGone = true;
            }

            return anyGone;
        }
    }

    internal override bool RunsInRealTime
    {
        // One tween in real time puts the whole sequence on real time, its other tweens included.
        get
        {
            foreach (var entry in m_Entries)
                if (entry.Tween is { RunsInRealTime: true }) return true;
            return false;
        }
    }

    /// <summary>Adds the tween at the end.</summary>
    public Sequence Append(Tween tween) => Insert(m_Duration, tween);

    /// <summary>Starts the tween together with the last one added.</summary>
    public Sequence Join(Tween tween) => Insert(m_LastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.InSequence = true;
        m_LastStart = at;
        Add(new Entry(at, at + tween.TotalDuration, tween, null));
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        // Join after an interval starts with the interval: at a length of 2, an interval of 1
        // makes it 3, then Append starts at 3 but Join at 2.
        m_LastStart = m_Duration;
        m_Duration += seconds;
        return this;
    }

    public Sequence AppendCallback(Action action) => InsertCallback(m_Duration, action);

    public Sequence InsertCallback(float at, Action action)
    {
        Add(new Entry(at, at, null, action));
        return this;
    }

    internal override void KillFor(object target, bool complete)
    {
        base.KillFor(target, complete);
        // An action run by a kill may end the sequence, so IsPlaying is checked before each entry.
        for (var i = 0; i < m_Entries.Count && IsPlaying; i++) m_Entries[i].Tween?.KillFor(target, complete);
    }

    protected override void Show(float from, float to)
    {
        if (to >= from)
        {
            for (var i = 0; i < m_Entries.Count && IsPlaying; i++) m_Entries[i].Forward(to);
        }
        else
        {
            // In reverse order the earliest entry writes last, so its value stands if several
            // tweens change the same one.
            for (var i = m_Entries.Count - 1; i >= 0 && IsPlaying; i--) m_Entries[i].Back(to);
        }
    }

    protected override void OnRewound()
    {
        for (var i = m_Entries.Count - 1; i >= 0; i--) m_Entries[i].Rewind();
    }

    protected override void OnEnded()
    {
        // Seek leaves a finished tween playing so that later rounds can move it again; it ends
        // here, with the sequence.
        foreach (var entry in m_Entries) entry.Tween?.End();
    }

    private void Add(Entry entry)
    {
        // Keeps the entries sorted by start, with equal starts in the order they were added: into
        // starts 0, 1, 1, 2 a new 1 goes to index 3.
        var place = m_Entries.Count;
        while (place > 0 && m_Entries[place - 1].Start > entry.Start) place--;
        m_Entries.Insert(place, entry);
        m_Duration = Math.Max(m_Duration, entry.End);
    }

    private sealed class Entry(float start, float end, Tween? tween, Action? action)
    {
        private bool m_Done;

        public float Start => start;

        public float End => end;

        public Tween? Tween => tween;

        public void Forward(float time)
        {
            // A finished entry is left alone, so it neither repeats its callback nor overwrites
            // the value of a later tween.
            if (m_Done || time < start) return;
            m_Done = time >= end;
            if (tween is { IsPlaying: true }) tween.Seek(time - start);
            action?.Invoke();
        }

        public void Back(float time)
        {
            if (time > end || (action != null && !m_Done)) return;
            // On the way back a callback runs once time is before it, but one at the very start runs when the start is reached.
            if (action != null && time == end && time > 0) return;
            // Lets Forward run the entry again in the next round.
            m_Done = false;
            if (tween is { IsPlaying: true }) tween.Seek(Math.Max(0, time - start));
            action?.Invoke();
        }

        public void Rewind()
        {
            m_Done = false;
            if (tween is { IsPlaying: true }) tween.Rewind();
        }
    }
}
