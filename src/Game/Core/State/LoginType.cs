/*
 * Tells three ways to log in apart; Custom is 0 and so the default value.
 */
namespace Duneshift.Game.Core.State;

public enum LoginType
{
    Custom,
    Facebook,
    Apple,
}
