/*
 * Opens the page of suits and tries on index 7.
 */
using Duneshift.Game.Catalogues;

namespace Duneshift.Pictures;

public sealed class GearSuit : GearPicture
{
    protected override CustomizationType Kind => CustomizationType.Skins;

    protected override int TriedOn => 7;
}
