namespace Duneshift.Game.Online.Messages;

/// <summary>What a message with a text is about. The values travel between players.</summary>
public enum GenericDataCommand
{
    BeforeCountdown = 1,
}
