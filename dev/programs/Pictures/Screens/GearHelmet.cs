/*
 * Opens the page of helmets and tries on index 6.
 */
using Duneshift.Game.Catalogues;

namespace Duneshift.Pictures;

public sealed class GearHelmet : GearPicture
{
    protected override CustomizationType Kind => CustomizationType.Helmet;

    protected override int TriedOn => 6;
}
