using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Helpers;

/// <summary>
/// A name that a driver has chosen. Written into any text of the interface it appears as it is: it can't bring tags, with which it would
/// cover the others' screens, nor be longer than a name. Who has none is called a driver, or you.
/// </summary>
/// <param name="Plain">For what is no text of the interface, such as a number plate.</param>
/// <param name="IsMe">Whether it is the player's own.</param>
public readonly record struct DriverName(string? Plain, bool IsMe = false)
{
    public static implicit operator DriverName(string? plain) => new(plain);

    public override string ToString() =>
        RichText.Escape(Plain is { Length: > 0 } ? Utility.CutName(Plain) : Localization.Localize(IsMe ? "ID_You" : "ID_Driver"));
}
