using Duneshift.Engine.Drawing;
using Duneshift.Engine.Rendering;

namespace Duneshift.Engine.Tests.Rendering;

public sealed class ViewPartTests
{
    /// <summary>An eye at the origin that looks along z, 90 degrees wide and high.</summary>
    private static readonly Matrix4x4 m_View = Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(MathF.PI / 2, 1, 0.1f, 100);

    [Theory]
    [InlineData(0, 0, 10, true)]
    [InlineData(0, 0, -10, false)] // behind the eye
    [InlineData(30, 0, 10, false)]
    [InlineData(0, -30, 10, false)]
    [InlineData(-30, 0, 0, false)] // beside the eye, partly behind it
    [InlineData(0, 0, 0, true)] // around the eye
    public void Only_what_is_in_sight_has_a_part_of_the_view(float x, float y, float z, bool isSeen) =>
        Assert.Equal(isSeen, ViewPart.Around(BoxAt(new Vector3(x, y, z)), m_View) != null);

    [Fact]
    public void The_part_reaches_around_the_nearest_side()
    {
        var part = ViewPart.Around(BoxAt(new Vector3(0, 0, 5)), m_View)!.Value;
        Assert.Equal(new Vector4(-0.25f, -0.25f, 0.25f, 0.25f), part, (a, b) => (a - b).Length() < 1e-4f);
    }

    private static Bounds BoxAt(Vector3 middle) => new(middle - Vector3.One, middle + Vector3.One);
}
