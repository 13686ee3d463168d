using Duneshift.Services.Duels;
using Duneshift.Services.Functions;
using Duneshift.Services.Players;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Races;

/// <summary>The stake of a race that has begun and has no result yet. It is paid with the result.</summary>
/// <param name="StartTime">The start of the race that it was made for; no other one settles it.</param>
internal sealed record OpenBet(int RoomId, string? OpponentId, long StartTime)
{
    /// <summary>The statistic with the stake that was lost last, until it was taken back.</summary>
    public const string LostStake = "LostStake";

    private const string Document = "OpenBet";

    /// <summary>Against a bot nobody waits for a slow machine's first pictures: the countdown may end much later.</summary>
    private const int SecondsOfLoading = 15;

    /// <summary>The change in coins, if the player has already paid for leaving; a late result reports it again.</summary>
    public int? Taken { get; init; }

    /// <summary>The hash of the session in which it was made. Earlier versions didn't keep it.</summary>
    public string? Session { get; init; }

    public static OpenBet? Of(Player player) => player.Documents.Read<OpenBet>(Document);

    public static OpenBet? Of(Player player, long startTime) => Of(player) is { } bet && bet.StartTime == startTime ? bet : null;

    /// <summary>The stake of a race that is being settled. One that the opponent hasn't matched goes back to its player.</summary>
    public static OpenBet? Matched(Call call, long startTime)
    {
        var bet = Of(call.Player, startTime);
        if (bet == null || Duel.Of(call, startTime) is not { HasLoneStake: true }) return bet;
        bet.Settle(call, win: 0);
        return null;
    }

    /// <summary>Puts the stake where the player can't spend it until the race has ended.</summary>
    public void Place(Call call)
    {
        call.Player.Wallet.Reserved = RoomOf(call).LoseCO;
        (this with { Session = Sessions.Hash(call.Session) }).Save(call.Player);
    }

    public RoomRow RoomOf(Call call) => call.Tables.RoomList[IndexOf(call)];

    /// <summary>What the race's outcome brings.</summary>
    public int CoinsFor(Call call, int win) => win > 0 ? RoomOf(call).WinCO : 0;

    /// <summary>The change of the balance for a player with this outcome.</summary>
    public int StakeFor(Call call, int win) => win < 0 ? -RoomOf(call).LoseCO : CoinsFor(call, win);

    /// <summary>
    /// Ends the bet of a race without a result. Before the start no stake is lost; after it, the player who left loses theirs.
    /// </summary>
    /// <inheritdoc cref="Duel.Leave" path="/param"/>
    public int Close(Call call, bool isBeforeStart = false)
    {
        var duel = Duel.Of(call, StartTime);
        var win = duel?.Leave(call, isBeforeStart) ?? LeaveBot(call, isBeforeStart);
        duel?.Save(call.Data);
        if (duel is { HasLoneStake: true }) win = 0;
        var (time, way) = (PaidTime.Of(call), duel?.Way ?? 0);
        if (win <= 0 || !time.Allows(win, way)) return Settle(call, Math.Min(win, 0));
        return Settle(call, win, time.Take(CoinsFor(call, win), way));
    }

    /// <summary>Bots have the names of simulated drivers.</summary>
    public bool IsAgainstBot(Call call) => OpponentId == null || !Accounts.IsPerson(call.Data, OpponentId);

    /// <summary>Takes the stake of a player who leaves a race at once, even if no result ever arrives.</summary>
    public void Take(Call call) => (this with { Taken = Settle(call, win: -1) }).Save(call.Player);

    /// <summary>
    /// Whether the player is still in the race, as the rooms see it. They see none against a bot: then it lasts while the game runs that
    /// began it. Whatever can't be done in a race is done on another device meanwhile, and mustn't end it.
    /// </summary>
    public bool IsRunningElsewhere(Call call) => Duel.Of(call, StartTime)?.IsRunningFor(call.Player.Id)
        ?? call.Push.SessionsOf(call.Player.Id).Exists(session => session != call.Session && Sessions.Hash(session) == Session);

    private int LeaveBot(Call call, bool isBeforeStart)
    {
        var start = StartTime + HostedServices.SecondsToStart + (isBeforeStart ? SecondsOfLoading : 0);
        if (call.Now < start || !IsAgainstBot(call)) return 0;
        MatchRecord.CountDesertion(call, Accounts.IsRival(call.Data, OpponentId) ? OpponentId : null);
        return -1;
    }

    /// <summary>Pays or takes the coins, moves the trophies and answers the change in coins.</summary>
    /// <param name="payable">A won bet pays no more than this.</param>
    public int Settle(Call call, int win, int payable = 0)
    {
        var player = call.Player;
        Remove(player);
        if (Taken is { } taken) return taken;
        var room = RoomOf(call);
        var progress = RoomProgress.Of(player, call.Tables.RoomList.Length);
        var mine = progress.ROOMS[IndexOf(call)];
        var coins = 0;
        if (win > 0)
        {
            coins = Math.Min(payable, room.WinCO);
            mine.Trophy += room.WinTrophy;
            mine.Wins++;
            player.Wallet.Earn(Currency.Coins, coins, "Bet won");
            player.Statistics.Add(PublicStatistic.Winnings, coins);
            player.Statistics.Add(PublicStatistic.WinningsWeekly, coins);
        }
        else if (win < 0)
        {
            coins = -Math.Min(room.LoseCO, player.Wallet.Coins);
            mine.Trophy = Math.Max(0, mine.Trophy + room.LoseTrophy);
            player.Wallet.Lose(Currency.Coins, -coins, "Bet lost");
            player.Statistics[LostStake] = -coins;
        }

        progress.Save(player);
        return coins;
    }

    /// <summary>If an update has removed the room, the last one takes its place, so that the bet can still be settled.</summary>
    private int IndexOf(Call call) => Math.Min(RoomId, call.Tables.RoomList.Length - 1);

    private static void Remove(Player player)
    {
        player.Documents.Remove(Document);
        player.Wallet.Reserved = 0;
    }

    private void Save(Player player) => player.Documents.Write(Document, this);
}
