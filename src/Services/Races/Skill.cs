using Duneshift.Services.Functions;
using Duneshift.Services.Players;

namespace Duneshift.Services.Races;

/// <summary>How strong a player is against others, in tenths of a point; opponents of about the same skill are brought together.</summary>
internal static class Skill
{
    private const long First = 10_000;

    /// <summary>The most that one race changes.</summary>
    private const double Step = 320;

    /// <summary>So much more skill wins ten of eleven races.</summary>
    private const double Scale = 4000;

    public static long Of(Player player) => player.Statistics[PublicStatistic.Elo] is > 0 and var skill ? skill : First;

    public static void Learn(Call call, string opponent, int win)
    {
        var mine = Of(call.Player);
        var expected = 1 / (1 + Math.Pow(10, (Of(call.PlayerWith(opponent)) - mine) / Scale));
        var result = (Math.Sign(win) + 1) / 2.0;
        call.Player.Statistics[PublicStatistic.Elo] = Math.Max(1, mine + (long)(Step * (result - expected)));
    }
}
