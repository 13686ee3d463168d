namespace Duneshift.Game.Core;

public enum LoginType
{
    Custom,
    Facebook,
    Apple,
}
