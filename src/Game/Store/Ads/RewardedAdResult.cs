/*
 * Tells a video's callback how it ended, with Finished only after its full length.
 */
namespace Duneshift.Game.Store;

public enum RewardedAdResult
{
    Failed,
    Skipped,
    Finished,
}
