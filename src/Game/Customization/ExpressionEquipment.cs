/*
 * Holds one entry of the player's ordered chats or emojis; a Hidden one keeps its place but is
 * left out of previews.
 */
namespace Duneshift.Game.Customization;

public sealed class ExpressionEquipment
{
    public int Id { get; set; }

    public bool Hidden { get; set; }
}
