/*
 * Separates single from multiplayer races; an unset value means Single.
 */
namespace Duneshift.Game.Core.Races;

public enum EnGameMode
{
    Single,
    Multi,
}
