/*
 * Holds the number of an expression and whether it is hidden, which it isn't unless set.
 */
namespace Duneshift.Game.Core.State;

public sealed class ExpressionEquipment
{
    public int Id { get; set; }

    public bool Hidden { get; set; }
}
