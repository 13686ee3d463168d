namespace Duneshift.Services.Tables;

/// <summary>From what the drivers are made that fill the boards from the first day on.</summary>
/// <param name="Count">How many there are.</param>
/// <param name="FirstParts">Names are put together from one of these…</param>
/// <param name="LastParts">…and one of these.</param>
internal sealed record RivalsTable(int Count, string[] FirstParts, string[] LastParts);
