/*
 * Holds the table of skins, which SkinManager loads and indexes by name.
 */
namespace Duneshift.Game.Catalogues;

public sealed class SkinLibrary
{
    public List<SkinInfo> Skins { get; set; } = [];
}
