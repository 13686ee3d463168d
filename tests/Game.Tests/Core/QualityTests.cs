using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Tests.Core;

public sealed class QualityTests
{
    private readonly GameHost m_Host = new();
    private readonly QualityManager m_Quality = QualityManager.Instance;

    [Fact]
    public void Slow_races_lower_the_quality_and_fast_ones_raise_it_only_once()
    {
        Registry.Quality = Quality.Low;
        Assert.Equal(Quality.Medium, Race(picturesASecond: 60));
        Assert.Equal(Quality.Low, Race(picturesASecond: 40));
        Assert.Equal(Quality.Low, Race(picturesASecond: 60));
        Assert.Equal((int)Quality.Low, PictureQuality.Level);
        Assert.Equal(Quality.Lowest, Race(picturesASecond: 20));
        Assert.Equal(Quality.Lowest, Race(picturesASecond: 10));
        Assert.Equal(Quality.Lowest, Registry.Quality);
    }

    [Theory]
    [InlineData(30, 30, Quality.High)]
    [InlineData(50, 50, Quality.High)]
    [InlineData(60, 60, Quality.High)]
    [InlineData(144, 144, Quality.High)]
    [InlineData(144, 50, Quality.Low)]
    [InlineData(30, 15, Quality.Lowest)]
    public void A_fast_device_gets_the_best_picture_within_six_races_on_any_display(int display, int picturesASecond, Quality reached)
    {
        DrawRate.Display = display;
        for (var race = 0; race < 6; race++) Race(picturesASecond);
        Assert.Equal(reached, Registry.Quality);
    }

    [Fact]
    public void A_short_or_paused_race_changes_nothing()
    {
        Registry.Quality = Quality.Medium;
        Assert.Equal(Quality.Medium, Race(picturesASecond: 10, seconds: 10));
        Clock.Scale = 0;
        Assert.Equal(Quality.Medium, Race(picturesASecond: 10));
    }

    [Fact]
    public void The_garage_has_a_quality_of_its_own_and_settles_after_four_changes()
    {
        PictureQuality.Level = PictureQuality.High;
        Registry.GarageQuality = Quality.High;
        m_Quality.InitializeQuality(QualityStage.Garage, 35, 50, 5, setQuality: true);
        var changes = 0;
        m_Quality.OnQualityUpdated += _ => changes++;
        for (var i = 0; i < 8; i++) Watch(i % 2 == 0 ? 20 : 60, 6);
        Assert.Equal(4, changes);
        Assert.Equal(PictureQuality.High, PictureQuality.Level);
        Assert.Equal(Quality.Low, Registry.Quality);
    }

    private Quality Race(int picturesASecond, int seconds = 30)
    {
        m_Quality.InitializeQuality(QualityStage.Ingame, 45, 55, 10, setQuality: true);
        Watch(picturesASecond, seconds);
        return m_Quality.QualityLevel;
    }

    private void Watch(int picturesASecond, int seconds)
    {
        m_Quality.RestartFpsTimer();
        for (var i = 0; i < picturesASecond * seconds; i++) DrawRate.Count(1.0 / picturesASecond);
        m_Host.Step();
        m_Quality.CheckAndUpdateQuality();
    }
}
