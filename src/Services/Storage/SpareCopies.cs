namespace Duneshift.Services.Storage;

/// <summary>
/// Keeps the last two sound copies of a database, for the day on which the disk damages it. They are made while players go on, as soon
/// as something has changed, but never so often that a large one wears out the disk.
/// </summary>
internal sealed class SpareCopies : IDisposable
{
    /// <summary>Leaves the disk to the start of the game, and lets several deletions share their copies.</summary>
    private static readonly TimeSpan m_ShortestPause = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan m_LongestPause = TimeSpan.FromHours(1);

    private readonly Lock m_Lock = new();
    private readonly string m_File;
    private readonly Func<Exception, bool> m_Mend;
    private readonly TimeProvider m_Clock;
    private readonly CancellationTokenSource m_End = new();
    private readonly Task m_Renewal;

    /// <summary>How many copies have to be made. The first one of a run also shows whether the disk still keeps what was written.</summary>
    private int m_Due = 1;

    private TimeSpan m_Pause;

    /// <summary>Ends when the next copies can't wait for the end of the pause.</summary>
    private TaskCompletionSource<Urgency> m_Hurry = new();

    /// <summary>Why the last copies couldn't.</summary>
    private Urgency m_LastUrgency;

    /// <param name="file">The database.</param>
    /// <param name="mend">Told why there is no new copy; answers whether the next one may succeed at once.</param>
    /// <param name="clock">By which the pauses pass.</param>
    public SpareCopies(string file, Func<Exception, bool> mend, TimeProvider clock)
    {
        (m_File, m_Mend, m_Clock) = (file, mend, clock);
        m_Renewal = Task.Run(KeepFresh);
    }

    private enum Urgency
    {
        None,
        Deletion,
        Damage,
    }

    /// <summary>Of the last copy and of the one before.</summary>
    public static IReadOnlyList<string> Endings { get; } = [".copy", ".copy.old"];

    public static IEnumerable<string> Of(string file) => Endings.Select(ending => file + ending);

    public void NoteChange() => Order(1);

    /// <summary>Soon renews both copies, so that nothing comes back that was deleted for good.</summary>
    public void NoteDeletion() => Order(Endings.Count, Urgency.Deletion);

    /// <summary>Soon tries to copy what seems damaged, since that shows whether it is.</summary>
    public void NoteDamage() => Order(1, Urgency.Damage);

    public void Dispose()
    {
        m_End.Cancel();
        m_Renewal.Wait();
        Renew();
    }

    private void Order(int copies, Urgency urgency = Urgency.None)
    {
        lock (m_Lock)
        {
            m_Due = Math.Max(m_Due, copies);
            // Never twice in a row for the same reason: nobody can wear out the disk by deleting accounts.
            if (urgency > m_LastUrgency) m_Hurry.TrySetResult(urgency);
        }
    }

    private async Task KeepFresh()
    {
        var pause = m_ShortestPause;
        try
        {
            while (true)
            {
                var end = Task.Delay(pause, m_Clock, m_End.Token);
                await (await Task.WhenAny(end, m_Hurry.Task) == end ? end : Task.Delay(m_ShortestPause, m_Clock, m_End.Token));
                pause = Renew();
            }
        }
        catch (OperationCanceledException)
        {
            // The services close.
        }
    }

    /// <returns>How long to wait now.</returns>
    private TimeSpan Renew()
    {
        int due;
        lock (m_Lock)
        {
            (due, m_Due) = (m_Due, 0);
            m_LastUrgency = m_Hurry.Task.IsCompleted ? m_Hurry.Task.Result : Urgency.None;
            m_Hurry = new TaskCompletionSource<Urgency>();
        }

        try
        {
            for (; due > 0; due--) Copy(m_File + ".copy.new");
            return m_Pause;
        }
        catch (Exception fault)
        {
            // Whatever it is: the players go on, and the last copies stay.
            Order(due);
            return m_Mend(fault) ? m_ShortestPause : m_LongestPause;
        }
    }

    private void Copy(string unfinished)
    {
        var length = new FileInfo(m_File).Length;
        // A minute for each megabyte.
        m_Pause = TimeSpan.FromMinutes(Math.Clamp(length >> 20, 1, m_LongestPause.TotalMinutes));
        try
        {
            Database.Delete(unfinished);
            // The players' next results need the last room more.
            if (new DriveInfo(Path.GetFullPath(m_File)).AvailableFreeSpace < 2 * length) throw new IOException("There is too little room for a copy of the database");
            Database.Copy(m_File, unfinished);
            if (!Database.IsSound(unfinished)) throw new IOException("A part of the database is lost, or of its new copy");
            var (last, older) = (m_File + Endings[0], m_File + Endings[1]);
            if (File.Exists(last))
            {
                Database.Delete(older);
                Database.Move(last, older);
            }

            Database.Move(unfinished, last);
        }
        finally
        {
            Database.Delete(unfinished);
        }
    }
}
