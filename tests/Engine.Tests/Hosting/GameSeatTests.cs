using System.IO.Pipes;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Tests.Hosting;

public sealed class GameSeatTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;
    private readonly GameHost m_Host = new();

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public void Impatient_starts_beside_a_game_that_hangs_open_a_single_other_game()
    {
        var hanging = Start().Seat!;
        var silence = Enumerable.Range(0, 3).Select(_ => new NamedPipeServerStream(
            LinkPipe.PlacesFor(m_Folder)[0], PipeDirection.InOut, 3, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly)).ToList();
        var starts = silence.ConvertAll(_ => Task.Run(Start));
        var (_, seat) = AwaitFirst(starts);
        using (new LinkPipe(seat!.Folder, static _ => { }))
        {
            Assert.Equal(2, AwaitAll(starts).Count(static start => start.Reply == LinkReply.Taken));

            // The one that hung is back, and leaves the player to the other.
            Assert.True(AwaitAll([Task.Run(() => hanging.HandOver(""))])[0]);
            silence.ForEach(static pipe => pipe.Dispose());
            hanging.Dispose();
            Assert.Equal((LinkReply.Taken, null), AwaitAll([Task.Run(Start)])[0]);
        }

        seat.Dispose();
        using var next = Start().Seat;
        Assert.Equal((m_Folder, false), (next?.Folder, next?.HandOver("")));
    }

    [Fact]
    public void Without_an_answer_no_other_game_opens_since_one_may_run_on_another_computer()
    {
        using var claim = FolderClaim.TryTake(m_Folder);
        Assert.Equal((LinkReply.None, null), Start());
    }

    private static (LinkReply Reply, GameSeat? Seat) AwaitFirst(List<Task<(LinkReply Reply, GameSeat? Seat)>> starts) =>
        starts[Task.WaitAny([.. starts])].Result;

    /// <summary>Waits while the game runs that stands beside the other one.</summary>
    private List<T> AwaitAll<T>(List<Task<T>> starts)
    {
        while (!starts.TrueForAll(static start => start.IsCompleted)) m_Host.Step();
        return starts.ConvertAll(static start => start.Result);
    }

    private (LinkReply Reply, GameSeat? Seat) Start() =>
        (GameSeat.Take(m_Folder, "", TimeSpan.FromSeconds(1), out var seat), seat);
}
