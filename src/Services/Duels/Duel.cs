using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Races;
using Duneshift.Services.Storage;

namespace Duneshift.Services.Duels;

/// <summary>
/// A race of two players: what the room server has seen of it, and what both games report. If the two reports agree they count,
/// otherwise what the room server saw. Once one player has been told the outcome, the other one gets its opposite.
/// </summary>
/// <param name="Start">The end of the countdown.</param>
internal sealed record Duel(long Id, string First, string Second, long Start)
{
    /// <summary>
    /// In seconds. After that the room server's record decides alone. It needs about 11 seconds to notice a broken connection.
    /// </summary>
    private const int LongestWaitForClaim = 12;

    /// <summary>
    /// In milliseconds. Over a bad line the room server hears of a finish so much later than it happened. Times that differ by less
    /// don't tell who was first.
    /// </summary>
    private const int LongestDelay = 2000;

    /// <summary>In seconds, from the announcement of a race until both players are ready. Games don't wait longer for each other.</summary>
    private const int LongestLoading = 60;

    private const long KeptSeconds = 7 * TimeSpan.SecondsPerDay;

    /// <summary>When the first player's race was announced. Results name it, which is how they find their duel.</summary>
    public long FirstRace { get; set; }

    /// <inheritdoc cref="FirstRace"/>
    public long SecondRace { get; set; }

    /// <summary>To the finish, in metres.</summary>
    public int Way { get; set; }

    /// <summary>Only one of the two has placed the stake, so no stake changes hands.</summary>
    public bool HasLoneStake { get; set; }

    /// <summary>Whether the race was cancelled for both, through no fault of theirs.</summary>
    public bool IsCancelled { get; set; }

    /// <summary>The player who left before the finish.</summary>
    public string? Leaver { get; set; }

    /// <summary>Race times by player, in milliseconds.</summary>
    public Dictionary<string, long> Times { get; init; } = [];

    /// <summary>Outcomes by player, as first reported by their games.</summary>
    public Dictionary<string, int> Claims { get; init; } = [];

    /// <summary>When a game or the rooms last reported that a player's race was over.</summary>
    public long LastEnd { get; set; }

    /// <summary>The outcome for the first player, from when either of the two has been told theirs.</summary>
    public int? Verdict { get; set; }

    /// <summary>Overtakes by player, as reported by their games.</summary>
    public Dictionary<string, int> Overtakes { get; init; } = [];

    /// <summary>Driven metres by player, as reported by their games.</summary>
    public Dictionary<string, int> Distances { get; init; } = [];

    /// <summary>Players who drove with an empty tank, which brings less experience.</summary>
    public HashSet<string> WithoutFuel { get; init; } = [];

    /// <summary>At least one of the two didn't know who the opponent would be.</summary>
    public bool IsAmongStrangers { get; set; }

    public static long Begin(Call call, string first, string second)
    {
        var duel = new Duel(0, first, second, call.Now + HostedServices.SecondsToStart)
        {
            FirstRace = AnnouncedBy(call.As(first), second), SecondRace = AnnouncedBy(call.As(second), first),
        };
        duel.MatchStakes(call);
        call.Data.Run("DELETE FROM duels WHERE start < $1", call.Now - KeptSeconds);
        call.Data.Run("INSERT INTO duels (first, second, start, value) VALUES ($1, $2, $3, $4)",
            first, second, duel.Start, ServiceJson.Write(duel));
        return call.Data.Value<long>("SELECT last_insert_rowid()");
    }

    /// <summary>Sets aside what was being raced when the server stopped: its rooms are gone, and will never tell who has won.</summary>
    public static void CancelRunning(Database data)
    {
        // A failing disk leaves records that can't be read. One would stop the services here, and keep its players from racing.
        data.Run("DELETE FROM duels WHERE NOT json_valid(value)");
        // An earlier report of a victory doesn't count: the other game has lost its line with the rooms, and will report a defeat.
        data.Run(
            """
            UPDATE duels SET value = json_set(value, '$.IsCancelled', json('true'))
            WHERE value -> 'Times' = '{}' AND value ->> 'Leaver' IS NULL
            """);
    }

    /// <summary>Links a race that was announced late to its duel, which has already begun.</summary>
    /// <param name="call">From the player who announces the race.</param>
    /// <param name="announced">When the services heard of it.</param>
    /// <param name="opponent">Only known where there is a stake.</param>
    public static void Join(Call call, long announced, string? opponent)
    {
        var player = call.Player.Id;
        var duel = Read(call.Data, "WHERE (first = $1 OR second = $1) AND start > $2 ORDER BY id DESC LIMIT 1", player, call.Now - LongestLoading);
        // If that duel is over, the announcement belongs to the next one.
        if (duel == null || !duel.IsRunningFor(player) || duel.Claims.ContainsKey(player)) return;
        if (opponent == null ? duel.RaceOf(player) != 0 : duel.OpponentOf(player) != opponent) return;
        if (player == duel.First) duel.FirstRace = announced;
        else duel.SecondRace = announced;
        // Stakes placed later don't count: a player could wait until the race is won.
        if (call.Now < duel.Start + HostedServices.SecondsOfDoubt) duel.MatchStakes(call);
        else duel.HasLoneStake |= OpenBet.Of(call.Player) != null;
        duel.Save(call.Data);
    }

    public static Duel? Find(Database data, long id) => Read(data, "WHERE id = $1", id);

    /// <summary>The race of two that the player announced at that time; none for one that the services never heard of.</summary>
    public static Duel? Of(Call call, long announced) => announced == 0 ? null : Read(
        call.Data, "WHERE (first = $1 AND value ->> 'FirstRace' = $2) OR (second = $1 AND value ->> 'SecondRace' = $2)",
        call.Player.Id, announced);

    public void Save(Database data) => data.Run("UPDATE duels SET value = $2 WHERE id = $1", Id, ServiceJson.Write(this));

    public long RaceOf(string player) => player == First ? FirstRace : SecondRace;

    public string OpponentOf(string player) => player == First ? Second : First;

    /// <summary>Whether the rooms have seen the player neither finish nor leave.</summary>
    public bool IsRunningFor(string player) => !IsCancelled && Leaver == null && Verdict == null && !Times.ContainsKey(player);

    /// <summary>Records that the rooms saw the player finish.</summary>
    public void Finish(string player, long milliseconds, long now) => (Times[player], LastEnd) = (milliseconds, now);

    /// <summary>Records a player's report of the end.</summary>
    public void Claim(string player, UpdateScoreParams race, bool hadFuel, long now)
    {
        // A game repeats its report until it is answered.
        if (!Claims.TryAdd(player, Math.Sign(race.win))) return;
        LastEnd = now;
        (Overtakes[player], Distances[player]) = (race.overtakes, race.distance);
        if (!hadFuel) WithoutFuel.Add(player);
        IsAmongStrangers |= !race.Kind.IsAmongFriends();
    }

    /// <summary>Whether the outcome is known. Otherwise the opponent's report may still arrive.</summary>
    public bool IsDecided(long now) =>
        Known(now) != null || (Claims.Count == 2 && Times.Count > 0) || IsOverdue(now);

    /// <summary>Decides the race, if nobody has been told its outcome yet, and answers the player's.</summary>
    public int Decide(string player, long now)
    {
        Verdict ??= Known(now) ?? Judge(now);
        return player == First ? Verdict.Value : -Verdict.Value;
    }

    /// <summary>Cancels the race, unless it already has a loser.</summary>
    public void Cancel() => IsCancelled = Leaver == null;

    /// <summary>Leaving a running race loses it. That counts at once, because the player may never send a result.</summary>
    public void Desert(Call deserter)
    {
        if (IsRunningFor(deserter.Player.Id)) CountDesertion(deserter);
    }

    /// <summary>Counts the defeat of a loser who hasn't sent a result, together with the winner's.</summary>
    public void CountSilence(Call winner)
    {
        var loser = OpponentOf(winner.Player.Id);
        if (Claims.ContainsKey(loser) || Leaver != null) return;
        CountDesertion(winner.As(loser));
        Save(winner.Data);
    }

    /// <summary>The outcome for a player who sends no result: a defeat, unless they had finished.</summary>
    /// <param name="isBeforeStart">By the player's own countdown, which ends a little later than that of the rooms.</param>
    public int Leave(Call call, bool isBeforeStart)
    {
        var player = call.Player.Id;
        if (call.Now < Start + (isBeforeStart ? HostedServices.SecondsOfDoubt : 0)) Cancel();
        if (Known(call.Now) == null) Desert(call);
        return Decide(player, call.Now);
    }

    /// <summary>The race that a player has announced for a duel; 0 while the word of it is on its way.</summary>
    private static long AnnouncedBy(Call call, string opponent)
    {
        // The newest may have begun on another of the player's devices. Of one with a stake it is known whom it is against.
        long?[] races = [OpenBet.Of(call.Player) is { } bet && bet.OpponentId == opponent ? bet.StartTime : null, RaceStarts.Newest(call.Player)];
        return races.FirstOrDefault(race => race is { } start && call.Now - start <= LongestLoading && Of(call, start) == null) ?? 0;
    }

    /// <summary>A stake counts if both have placed it, and then the race is run over the room's distance.</summary>
    private void MatchStakes(Call call)
    {
        var (mine, theirs) = (OpenBet.Of(call.PlayerWith(First), FirstRace)?.RoomId, OpenBet.Of(call.PlayerWith(Second), SecondRace)?.RoomId);
        HasLoneStake = mine != theirs;
        Way = mine is { } room && !HasLoneStake ? call.Tables.RoomList[room].RaceDistance : call.Tables.RoomList.Min(each => each.RaceDistance);
    }

    /// <summary>Whether nothing more will be heard of the race.</summary>
    private bool IsOverdue(long now) => now - LastEnd >= LongestWaitForClaim;

    /// <summary>The outcome for the first player, if there is no doubt about it.</summary>
    private int? Known(long now)
    {
        if (Verdict != null) return Verdict;
        if (IsCancelled) return 0;
        if (Leaver != null) return Leaver == First ? -1 : 1;
        if (now < Start) return 0;
        var agree = Claims.Count == 2 && Claims[First] == -Claims[Second];
        return agree ? Claims[First] : null;
    }

    /// <summary>The most likely outcome for the first player.</summary>
    private int Judge(long now)
    {
        var (first, second) = (Times.GetValueOrDefault(First, long.MaxValue), Times.GetValueOrDefault(Second, long.MaxValue));
        if (Claims.Count == 1 && IsOverdue(now))
        {
            var (reporter, claim) = Claims.Single();
            // Who is about to lose mustn't get away by reporting an end that the rooms haven't seen.
            if (Times.Count == 0) claim = -1;
            if (Times.Count == 0 || (Times.Count == 2 && Math.Abs(first - second) < LongestDelay)) return reporter == First ? claim : -claim;
        }

        return second.CompareTo(first);
    }

    private void CountDesertion(Call deserter)
    {
        Leaver = deserter.Player.Id;
        // Who has deleted the account during the race has no records any more, and mustn't get new ones.
        if (!Accounts.IsDeleted(deserter.Data, Leaver)) MatchRecord.CountDesertion(deserter, OpponentOf(Leaver));
    }

    private static Duel? Read(Database data, string which, params ReadOnlySpan<object?> values) => data.Rows(
        "SELECT id, value FROM duels " + which,
        row => ServiceJson.Read<Duel>(row.GetString(1)) with { Id = row.GetInt64(0) },
        values).FirstOrDefault();
}
