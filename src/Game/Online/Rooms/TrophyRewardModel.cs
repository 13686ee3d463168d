/*
 * Holds the two amounts, CO and DI, of one prize.
 */
namespace Duneshift.Game.Online;

/// <summary>A room's prize.</summary>
public sealed class TrophyRewardModel
{
    public int CO { get; set; }

    public int DI { get; set; }
}
