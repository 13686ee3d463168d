namespace Duneshift.Services.Tables;

/// <summary>How the simulated drivers are made, who fill the boards from the first day on.</summary>
/// <param name="Count">How many there are.</param>
/// <param name="Countries">Where they come from, by two letters.</param>
/// <param name="FirstParts">Names are put together from one of these…</param>
/// <param name="LastParts">…and one of these.</param>
/// <param name="Social">How they treat the players who befriend them.</param>
internal sealed record RivalsTable(int Count, string[] Countries, string[] FirstParts, string[] LastParts, RivalsTable.SocialRow Social)
{
    /// <param name="OnlineShare">How many of them are online at a time.</param>
    /// <param name="AcceptShare">How many say yes to a friend request.</param>
    /// <param name="AnswerSeconds">The shortest and the longest wait for that.</param>
    /// <param name="GiftsPerDay">From all such friends of a player together.</param>
    /// <param name="RaceChance">With which one who is online takes a challenge.</param>
    /// <param name="RaceAnswerSeconds">The shortest and the longest wait for that.</param>
    internal sealed record SocialRow(
        double OnlineShare, double AcceptShare, int[] AnswerSeconds, int GiftsPerDay, double RaceChance, int[] RaceAnswerSeconds);
}
