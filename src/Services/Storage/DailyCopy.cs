namespace Duneshift.Services.Storage;

/// <summary>
/// Keeps a copy of the database, for the day on which the disk damages it: from soon after the start, and renewed once a day. Only
/// one that was found sound takes the place of the last.
/// </summary>
internal sealed class DailyCopy : IDisposable
{
    public const string Ending = ".copy";

    /// <summary>Leaves the disk to the start of the game.</summary>
    private static readonly TimeSpan m_Delay = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan m_Day = TimeSpan.FromDays(1);

    private readonly Lock m_Lock = new();
    private readonly string m_File;
    private readonly Action<Exception> m_Fail;
    private readonly Timer m_Timer;
    private bool m_IsDue = true;

    /// <param name="fail">Told why there is no new copy.</param>
    public DailyCopy(string file, Action<Exception> fail)
    {
        (m_File, m_Fail) = (file, fail);
        m_Timer = new Timer(_ => Renew(), null, m_Delay, m_Day);
    }

    public static string Of(string file) => file + Ending;

    /// <summary>Lets nothing come back from the copy that has just been deleted for good.</summary>
    public void RenewSoon()
    {
        if (Interlocked.Exchange(ref m_IsDue, true)) return;
        m_Timer.Change(m_Delay, m_Day);
    }

    public void Dispose()
    {
        using var isOver = new ManualResetEvent(false);
        if (m_Timer.Dispose(isOver)) isOver.WaitOne();
        if (m_IsDue) Renew();
    }

    private void Renew()
    {
        lock (m_Lock)
        {
            m_IsDue = false;
            try
            {
                Copy(Of(m_File) + ".new");
            }
            catch (Exception fault)
            {
                // Whatever it is: the players go on, and so does the last copy.
                m_Fail(fault);
            }
        }
    }

    private void Copy(string unfinished)
    {
        try
        {
            Database.Delete(unfinished);
            // The players' next results need the last room more.
            if (new DriveInfo(Path.GetFullPath(m_File)).AvailableFreeSpace < 2 * new FileInfo(m_File).Length)
                throw new IOException("There is too little room for a copy of the database");
            using (var from = Database.Connect(m_File))
            using (var to = Database.Connect(unfinished))
                from.BackupDatabase(to);
            // Only a sound one can be opened.
            Database.Make(unfinished).Dispose();
            File.Move(unfinished, Of(m_File), overwrite: true);
        }
        finally
        {
            Database.Delete(unfinished);
        }
    }
}
