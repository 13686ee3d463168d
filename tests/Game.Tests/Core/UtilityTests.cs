using System.Globalization;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Interface;

namespace Duneshift.Game.Tests.Core;

public sealed class UtilityTests
{
    public UtilityTests() => _ = new GameHost(seed: 1);

    [Theory]
    [InlineData(0, 1, 0, 30)]
    [InlineData(29, 1, 0, 30)]
    [InlineData(30, 2, 30, 137)]
    [InlineData(137, 2, 30, 137)]
    [InlineData(138, 3, 138, 336)]
    [InlineData(118_907_280, 998, 118_645_318, 118_907_280)]
    [InlineData(118_907_281, 999, 0, 0)]
    public void Experience_gives_a_level_with_its_limits(int xp, int level, int first, int last)
    {
        Assert.Equal(level, Utility.GetLevel(xp, out var done, out var from, out var to));
        Assert.Equal((first, last), (from, to));
        Assert.InRange(done, 0, 0.9999999);
    }

    [Theory]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(13, "13th")]
    [InlineData(23, "23rd")]
    [InlineData(111, "111th")]
    [InlineData(0, "0th")]
    public void Ranks_are_written_as_they_are_spoken(int rank, string text) => Assert.Equal(text, Utility.RankToString(rank));

    [Theory]
    [InlineData(59.99f, "00:59:99", "00:00:59")]
    [InlineData(65.25f, "01:05:25", "00:01:05")]
    [InlineData(3725, "62:05:00", "01:02:05")]
    [InlineData(360_000, "6000:00:00", "100:00:00")]
    public void Times_are_cut_not_rounded(float seconds, string minutes, string hours)
    {
        Assert.Equal(minutes, Utility.FormatTime_mmss(seconds, extended: true));
        Assert.Equal(hours, Utility.FormatTime_hhmmss(seconds));
    }

    [Theory]
    [InlineData(9999, "9999")]
    [InlineData(10_000, "10K")]
    [InlineData(999_999, "999K")]
    [InlineData(1_000_000, "1.0M")]
    public void Prices_fit_on_a_button(int price, string text) =>
        Assert.Equal(text, ResourceManager.Instance.ConvertKString(price));

    [Fact]
    public void Speeds_follow_the_players_unit_and_language()
    {
        Localization.Instance.CurrentLanguage = "Russian";
        Assert.Equal("100 км/ч", Utility.LocalizeSpeed(100));
        Localization.Instance.CurrentLanguage = "English";
        Assert.Equal("100 km/h", Utility.LocalizeSpeed(100));
        (Registry.SpeedUnit, Registry.SpeedUnitSet) = (SpeedUnit.Mph, true);
        Assert.Equal("62 mph", Utility.LocalizeSpeed(100));
    }

    [Fact]
    public void Numbers_are_written_as_in_the_language_of_the_game()
    {
        var system = CultureInfo.CurrentCulture;
        try
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
            Localization.Instance.CurrentLanguage = "German";
            Assert.Equal(("1,5 km", "1,5M", ","), (Utility.TellDistance(1500), ResourceManager.Instance.ConvertKString(1_500_000), NumberLabel.Point));
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
            Localization.Instance.CurrentLanguage = "English";
            Assert.Equal(("1.5 km", "1.5M"), (Utility.TellDistance(1500), ResourceManager.Instance.ConvertKString(1_500_000)));
        }
        finally
        {
            CultureInfo.CurrentCulture = system;
        }
    }

    [Fact]
    public void The_choice_of_languages_goes_round()
    {
        var resources = ResourceManager.Instance;
        resources.GameResources = new GameResources
        {
            SupportedLanguages = [LanguageSetting.English, LanguageSetting.French, LanguageSetting.German],
        };
        Assert.Equal(LanguageSetting.German, resources.GetPreviousSupportedLanguage());
        Localization.Instance.CurrentLanguage = "German";
        Assert.Equal(LanguageSetting.English, resources.GetNextSupportedLanguage());
        Localization.Instance.CurrentLanguage = "Russian";
        Assert.Equal(
            (LanguageSetting.English, LanguageSetting.German),
            (resources.GetNextSupportedLanguage(), resources.GetPreviousSupportedLanguage()));
    }
}
