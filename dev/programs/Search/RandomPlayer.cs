using Duneshift.Engine.Controls;
using Duneshift.Game.Social;

namespace Duneshift.Search;

/// <summary>
/// Presses random visible buttons in garage, shop, races and duels, and checks the game's rules. The same seed always gives the
/// same result.
/// </summary>
public sealed class RandomPlayer(int seed, PlayerKind kind, int length)
{
    private const int ActsBetweenVisits = 40;

    private static readonly float[] m_Pauses = [0.05f, 0.3f, 1, 2.5f];
    private static readonly string[] m_Shapes = ["960x720", "1280x720", "1680x720", "1280x500"];
    private static readonly string[] m_Delays = ["0", "0", "0.3", "2"];
    private static readonly string[] m_Links = ["race", "friend", "server"];
    private static readonly string[] m_DeedsElsewhere = ["claim the gift", "claim a level", "buy a car", "drive", "delete the account"];
    private static readonly Key[] m_Keys = [Key.E, Key.Q, Key.Space, Key.N, Key.C];

    private readonly List<Act> m_Acts = [];
    private bool m_HasPlayedAll;

    /// <summary>The actions so far.</summary>
    public IReadOnlyList<Act> Acts => m_Acts;

    /// <summary>Plays until the end or the first broken rule.</summary>
    public WrongWay? Play() => Play(Draw, length, isWhole: true);

    /// <summary>Repeats a sequence of actions.</summary>
    public static WrongWay? Repeat(PlayerKind kind, IReadOnlyList<Act> acts, bool isWhole) =>
        new RandomPlayer(0, kind, acts.Count).Play((_, number) => acts[number], acts.Count, isWhole);

    /// <summary>
    /// Shortens the sequence: leaves out halves, then quarters, down to single actions, as long as the same rule is broken.
    /// </summary>
    public List<Act> FindShortest(WrongWay wrong)
    {
        var shortest = m_Acts;
        for (var share = Math.Max(1, shortest.Count / 2); share > 0; share /= 2)
        {
            for (var first = 0; first < shortest.Count;)
            {
                var rest = shortest.Where((_, place) => place < first || place >= first + share).ToList();
                if (Repeat(kind, rest, m_HasPlayedAll)?.What == wrong.What) shortest = rest;
                else first += share;
            }
        }

        return shortest;
    }

    /// <param name="choose">Returns the next action.</param>
    /// <param name="count">The number of actions.</param>
    /// <param name="isWhole">Whether to check the game after a restart too.</param>
    private WrongWay? Play(Func<WholeGame, int, Act> choose, int count, bool isWhole)
    {
        using var game = new WholeGame(kind);
        try
        {
            for (var number = 0; number < count; number++)
            {
                var act = choose(game, number);
                m_Acts.Add(act);
                act.Do(game);
                game.Return();
                game.CheckLog();
                if (act.Pause >= 1) game.CheckBars();
                if (number % ActsBetweenVisits == ActsBetweenVisits - 1) Visit(game);
            }

            Visit(game);
            m_HasPlayedAll = true;
            if (!isWhole) return null;
            game.CheckRestart();
            game.CheckEnter();
            game.ComeHome();
            game.CheckLog();
            return null;
        }
        catch (WrongWay wrong)
        {
            return wrong;
        }
    }

    private static void Visit(WholeGame game)
    {
        game.ComeHome();
        game.CheckBooks();
        game.CheckLog();
    }

    private Act Draw(WholeGame game, int number)
    {
        // A separate seed for each action, so that leaving some out doesn't change the others.
        var chance = new Random(Mix(seed, number));
        var pause = m_Pauses[chance.Next(m_Pauses.Length)];
        var roll = chance.Next(100);
        if (number == 0) return new Act(ActKind.Slow, m_Delays[chance.Next(m_Delays.Length)], pause);
        if (WholeGame.Race is { RaceState: EnRaceState.Running } race)
        {
            if (roll < 40) return new Act(ActKind.Drive, "", 2 + chance.Next(8));
            if (roll < 55 && race.FinishLine != null) return new Act(ActKind.End, chance.Next(2) == 0 ? "won" : "lost", 3);
        }
        else if (roll < 6 && WholeGame.Garage != null)
        {
            return new Act(ActKind.Race, $"{(GameMode)chance.Next(3)}", pause);
        }

        if (!game.Services.Reachable && chance.Next(4) == 0) return new Act(ActKind.Network, "back", pause);
        if (roll >= 98) return new Act(ActKind.Minimise, "", pause);
        if (roll >= 97) return new Act(ActKind.Resize, m_Shapes[chance.Next(m_Shapes.Length)], pause);
        if (roll >= 94) return new Act(ActKind.Message, $"{(NotificationMessage.MessageType)chance.Next(4)}", pause);
        if (roll >= 92) return new Act(ActKind.Link, m_Links[chance.Next(m_Links.Length)], pause);
        if (roll >= 90) return new Act(ActKind.Network, "gone", pause);
        if (roll >= 89) return new Act(ActKind.EndSession, "", pause);
        if (roll >= 88) return new Act(ActKind.Elsewhere, m_DeedsElsewhere[chance.Next(m_DeedsElsewhere.Length)], pause);
        if (roll >= 77) return new Act(ActKind.Key, $"{(roll < 82 ? Key.Escape : roll < 85 ? Key.Enter : m_Keys[chance.Next(m_Keys.Length)])}", pause);
        return SeenButton.FindAll() is { Count: > 0 } buttons
            ? new Act(chance.Next(12) switch { < 2 => ActKind.PressTwice, 2 => ActKind.PressDeaf, 3 => ActKind.Drag, _ => ActKind.Press }, Choose(buttons, chance), pause)
            : new Act(ActKind.Key, $"{Key.Escape}", pause);
    }

    /// <summary>
    /// Chooses the kind of button first, since long lists would get nearly all presses otherwise. Buttons about money are
    /// preferred, since most errors are there.
    /// </summary>
    private static string Choose(List<SeenButton> buttons, Random chance)
    {
        var kinds = buttons.GroupBy(seen => seen.Kind).SelectMany(kind => Enumerable.Repeat(kind, kind.First().IsAboutMoney ? 3 : 1)).ToList();
        var found = kinds[chance.Next(kinds.Count)].ToList();
        return found[chance.Next(found.Count)].Name;
    }

    /// <summary>Mixes the seed, since neighbouring seeds would give nearly the same first numbers.</summary>
    private static int Mix(int seed, int number)
    {
        var mixed = (uint)seed * 0x9E3779B9 + (uint)number * 0x85EBCA6B;
        mixed = (mixed ^ (mixed >> 16)) * 0x7FEB352D;
        return (int)(mixed ^ (mixed >> 15));
    }
}
