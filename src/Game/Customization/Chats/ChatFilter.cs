namespace Duneshift.Game.Customization;

/// <summary>Filters for the quick chat. The choice is stored by its number.</summary>
public enum ChatFilter
{
    All,
    Emoji,
    Text,

    /// <summary>The number of entries.</summary>
    ChatFilterMax,
}
