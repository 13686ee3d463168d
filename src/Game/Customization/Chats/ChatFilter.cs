namespace Duneshift.Game.Customization;

/// <summary>What the quick chat offers. The choice is stored by its number.</summary>
public enum ChatFilter
{
    All,
    Emoji,
    Text,

    /// <summary>How many there are.</summary>
    ChatFilterMax,
}
