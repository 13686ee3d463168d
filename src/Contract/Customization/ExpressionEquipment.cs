namespace Duneshift.Contract;

/// <summary>A chat text or emoji in the player's selection.</summary>
internal sealed class ExpressionEquipment
{
    public int Id { get; set; }

    /// <summary>Whether it is hidden in races. It keeps its position.</summary>
    public bool Hidden { get; set; }
}
