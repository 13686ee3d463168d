using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Tests.Core;

public sealed class MarkTests
{
    [Fact]
    public void Marks_are_used_again_and_only_some_are_kept()
    {
        var host = new GameHost();
        var drawer = Scene.Current.Add("Marks").Add<SceneObjectDrawer>(d => d.Template = new SceneObject("Pin"));
        for (var i = 0; i < 20; i++) drawer.Draw(new Vector3(i, 0, 0));
        Assert.Equal(20, drawer.Object.Children.Count(mark => mark.Active));
        drawer.Clean();
        host.Step();
        Assert.Equal(15, drawer.Object.Children.Count);
        Assert.DoesNotContain(drawer.Object.Children, mark => mark.Active);
        drawer.Draw(Vector3.UnitY);
        Assert.Equal(15, drawer.Object.Children.Count);
        Assert.Equal(Vector3.UnitY, Assert.Single(drawer.Object.Children, mark => mark.Active).Position);
    }
}
