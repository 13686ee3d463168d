/*
 * Lists four moods; Neutral comes first, so an unset value means Neutral.
 */
namespace Duneshift.Game.Customization;

public enum ChatMood
{
    Neutral,
    DoingGood,
    DoingBad,
    Raging,
}
