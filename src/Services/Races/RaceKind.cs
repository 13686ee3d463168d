/*
 * Sorts races by how their coins and experience are reckoned.
 */
namespace Duneshift.Services.Races;

internal enum RaceKind
{
    Endless,
    Challenge,
    Tutorial,
    /// <summary>
    /// A car not owned keeps its own speed limit here.
    /// </summary>
    TestDrive,
    Online,
}
