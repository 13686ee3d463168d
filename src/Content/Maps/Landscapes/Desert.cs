using Duneshift.Engine.Drawing;

namespace Duneshift.Content.Maps.Landscapes;

internal sealed class Desert(MapFigures figures, MaterialShelf materials) : Landscape(figures, materials)
{
    public override float Height(float x, float z, int stage) => 0;

    protected override void Decorate(Site site) { }

    protected override void DressGround(Material material, Season season) { }
}
