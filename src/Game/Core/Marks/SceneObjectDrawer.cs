namespace Duneshift.Game.Core.Marks;

/// <summary>Draws marks at single points.</summary>
public sealed class SceneObjectDrawer : Drawer
{
    protected override int MaxPoolSize => 15;

    public void Draw(Vector3 position) => Take(position);
}
