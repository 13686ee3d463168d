using Duneshift.Game.Backend;

namespace Duneshift.Benchmarks.Services;

/// <summary>
/// Players who send thousands of random requests at the same time: honest, forged and repeated ones. A simple model calculates
/// what each player should own.
/// </summary>
internal abstract class RandomPlayers(ServiceCall call, string what)
{
    private const int Players = 8;

    /// <summary>Not more, since a session would expire by the <see cref="HurriedClock"/>.</summary>
    private const int Requests = 8000;

    private int m_Differences;

    public void Run(Report report)
    {
        Parallel.For(0, Players, new ParallelOptions { MaxDegreeOfParallelism = Players }, number =>
        {
            var secret = $"the secret of random player {number} who asks for {what}";
            Play(new ServicePlayer(call, secret), new Random(number), Requests / Players);
        });
        report.Title($"{Requests:#,0} random requests for {what} from {Players} players at once");
        report.Figure("differences from a simple model of what they own", m_Differences, goal: 0);
    }

    protected abstract void Play(ServicePlayer player, Random chance, int requests);

    protected void Expect(bool isTrue)
    {
        if (!isTrue) Interlocked.Increment(ref m_Differences);
    }
}
