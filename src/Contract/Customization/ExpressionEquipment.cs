namespace Duneshift.Contract;

/// <summary>A line or an emoji that is ready to be said.</summary>
internal sealed class ExpressionEquipment
{
    public int Id { get; set; }

    /// <summary>It keeps its place, but isn't offered.</summary>
    public bool Hidden { get; set; }
}
