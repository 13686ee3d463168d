using Duneshift.Services.Functions;

namespace Duneshift.Services.Till;

/// <summary>
/// The play money for the practice shop, in cents. Players get some each week and can save it up to a limit, so that everybody
/// can try the shop but can't buy everything.
/// </summary>
internal static class PlayMoney
{
    public const string Code = "PLAY";

    private const long WeekSeconds = 7 * TimeSpan.SecondsPerDay;

    /// <summary>How many times the player was given some.</summary>
    private const string Payments = "PlayMoneyPayments";

    /// <summary>The balance, including what was added since the last request.</summary>
    public static long Of(Call call)
    {
        var (player, rules) = (call.Player, call.Tables.Economy.PlayMoneyUsd);
        var due = 1 + Math.Max(0, call.Now - player.Created) / WeekSeconds;
        var paid = player.Statistics[Payments];
        if (due != paid)
        {
            var (first, weeks) = paid == 0 ? (rules.Start, due - 1) : (0, due - paid);
            var room = Cents(rules.Most) - player.Wallet.Balance(Code);
            player.Wallet.Earn(Code, Math.Clamp(Cents(first + weeks * rules.EachWeek), 0, Math.Max(0, room)), "Play money");
            player.Statistics[Payments] = due;
        }

        return player.Wallet.Balance(Code);
    }

    /// <summary>Whether the player can't save any more.</summary>
    public static bool IsFull(Call call) => Of(call) >= Cents(call.Tables.Economy.PlayMoneyUsd.Most);

    public static long Cents(decimal dollars) => (long)(dollars * 100);
}
