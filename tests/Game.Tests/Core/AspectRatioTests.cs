using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Tests.Core;

public sealed class AspectRatioTests
{
    private readonly GameHost m_Host = new(seed: 1);

    [Theory]
    [InlineData(2048, 1536, Resolution.Aspect_4x3)]
    [InlineData(2560, 1600, Resolution.Aspect_16x10)]
    [InlineData(1080, 2340, Resolution.Aspect_39x18)]
    [InlineData(1440, 3440, Resolution.Aspect_21x9)]
    [InlineData(1000, 1245, Resolution.Aspect_5x4)]
    [InlineData(1000, 1230, Resolution.Aspect_Undefined)]
    [InlineData(1000, 9000, Resolution.Aspect_21x9)]
    public void A_screen_belongs_to_the_last_class_that_is_not_longer(int width, int height, Resolution expected) =>
        Assert.Equal(expected, AspectRatioHandler.GetAspectFromWidthHeight(width, height));

    [Fact]
    public void Changes_of_the_window_are_told_within_a_second_and_only_what_changed()
    {
        var canvas = new Canvas();
        Scene.Current.Add(canvas.Object);
        var handler = canvas.Object.Add<AspectRatioHandler>();
        var told = new List<object>();
        handler.ResolutionChanged += resolution => told.Add(resolution);
        handler.OrientationChanged += orientation => told.Add(orientation);
        handler.Init();
        (Screen.Width, Screen.Height) = (720, 1280);
        m_Host.Step(60);
        (Screen.Width, Screen.Height) = (1024, 1280);
        m_Host.Step(60);
        Assert.Equal([Orientation.Portrait, Resolution.Aspect_5x4], told);
    }
}
