/*
 * Moods in the order of BotPlayer's weights, whose drawn index is cast to ChatMood.
 */
namespace Duneshift.Game.Online.Bots;

public enum ChatMood
{
    Neutral,
    DoingGood,
    DoingBad,
    Raging,
}
