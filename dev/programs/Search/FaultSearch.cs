namespace Duneshift.Search;

/// <summary>
/// Plays a sequence once without a fault, and then once for each of its requests with a fault there: the answer is lost, or the
/// game is killed before it arrives. In the end, player and services must always agree.
/// </summary>
public sealed class FaultSearch
{
    private readonly Way m_Way;
    private readonly Books m_Undisturbed;

    public FaultSearch(Way way)
    {
        m_Way = way;
        using var game = new WholeGame(way.Player);
        var before = game.Services.Requests.Count;
        Walk(game);
        Requests = game.Services.Requests[before..];
        m_Undisturbed = Books.OfGame();
    }

    /// <summary>All requests of the sequence, in their order.</summary>
    public IReadOnlyList<string> Requests { get; }

    /// <summary>The indices of the requests that may change what the player owns; faults at others hardly matter.</summary>
    public IEnumerable<int> Changes => Enumerable.Range(0, Requests.Count)
        .Where(request => !Requests[request].StartsWith("get", StringComparison.Ordinal) && Requests[request] != "takeMessages");

    public WrongWay? Try(RequestFault fault, int request)
    {
        using var game = new WholeGame(m_Way.Player);
        try
        {
            game.Services.FaultAt = (game.Services.Requests.Count + request, fault);
            Walk(game);
            if (fault == RequestFault.LostAnswer && Books.OfGame() != m_Undisturbed)
                return new WrongWay("A lost answer changed what the player has", $"{m_Undisturbed} without; {Books.OfGame()} with it");
            game.CheckRestart();
            return null;
        }
        catch (WrongWay wrong)
        {
            return wrong;
        }
    }

    private void Walk(WholeGame game)
    {
        foreach (var act in m_Way.Acts)
        {
            act.Do(game);
            if (!game.Services.HasGameEnded) continue;
            game.Restart();
            break;
        }

        game.ComeHome();
        game.Recover();
        game.ComeHome();
        game.CheckBooks();
        game.CheckLog(isDisturbed: true);
    }
}
