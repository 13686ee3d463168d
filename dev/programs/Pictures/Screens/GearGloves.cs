/*
 * Opens the page of gloves and tries on index 6.
 */
using Duneshift.Game.Catalogues;

namespace Duneshift.Pictures;

public sealed class GearGloves : GearPicture
{
    protected override CustomizationType Kind => CustomizationType.Gloves;

    protected override int TriedOn => 6;
}
