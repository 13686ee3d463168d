namespace Duneshift.Game.Customization;

/// <summary>Where a chat is offered.</summary>
public enum ChatContext
{
    None,
    Ingame,
    LevelEnd,
    Both,
}
