using System.Diagnostics;
using Duneshift.Engine.Storage;

namespace Duneshift.Engine.Hosting;

/// <summary>
/// The right to run with a data folder, since two games of one player would overwrite each other's files. Only beside a game that
/// hangs may one other run, so that the player isn't kept out.
/// </summary>
public sealed class GameSeat : IDisposable
{
    private readonly IDisposable m_Claim;
    private readonly TimeSpan m_Patience;

    private GameSeat(string folder, IDisposable claim, TimeSpan patience) => (Folder, m_Claim, m_Patience) = (folder, claim, patience);

    /// <summary>The folder for the <see cref="LinkPipe"/>. It isn't the data folder while a game that hangs has its pipe there.</summary>
    public string Folder { get; }

    /// <summary>Takes the seat if it is free. Otherwise, passes a link, which may be empty, to the game that has it.</summary>
    /// <param name="folder">The data folder.</param>
    /// <param name="patience">How long a game may take to start or to end, or give no sign of life.</param>
    /// <param name="seat">Null if another game has it.</param>
    public static LinkReply Take(string folder, string link, TimeSpan patience, out GameSeat? seat)
    {
        var second = SecondOf(folder);
        var (wanted, wait) = (folder, Stopwatch.StartNew());
        while ((seat = TryTake(wanted, second, patience)) == null)
        {
            var reply = LinkPipe.Send(second, link, patience);
            if (reply == LinkReply.None && wanted == folder)
            {
                reply = LinkPipe.Send(folder, link, patience);
                if (reply == LinkReply.Silence)
                {
                    // Of several impatient starts, one gets the second seat. The others soon find its game.
                    wanted = Directory.CreateDirectory(second).FullName;
                    wait.Restart();
                    continue;
                }
            }

            if (reply != LinkReply.None || wait.Elapsed > patience) return reply;
        }

        return LinkReply.None;
    }

    /// <summary>
    /// For a game that is back after it hung: passes a link, which may be empty, to the one that the player has started meanwhile.
    /// </summary>
    /// <returns>Whether there is one. Then this game has to end, or both would go on with the same files.</returns>
    public bool HandOver(string link)
    {
        var second = SecondOf(Folder);
        if (!Directory.Exists(second)) return false;
        var reply = Take(second, link, m_Patience, out var free);
        free?.Dispose();
        return reply is LinkReply.Taken or LinkReply.TakenOnServer;
    }

    public void Dispose() => m_Claim.Dispose();

    private static string SecondOf(string folder) => Path.Combine(folder, "second");

    private static GameSeat? TryTake(string wanted, string second, TimeSpan patience)
    {
        // The game beside one that hung runs on when that has ended.
        if (wanted != second && Directory.Exists(second))
        {
            using var free = FolderClaim.TryTake(second);
            if (free == null) return null;
        }

        return FolderClaim.TryTake(wanted) is { } claim ? new GameSeat(wanted, claim, patience) : null;
    }
}
