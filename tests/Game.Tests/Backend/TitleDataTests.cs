/*
 * Checks how the settings that arrive with a login are read, and which of them are ignored. Each
 * test hands ScriptedServices a set of texts, logs in, and looks at the static state of
 * OnlineServicePF or Registry afterwards.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Duneshift.Game.Backend;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Tests.Backend;

public sealed class TitleDataTests
{
    private readonly ScriptedServices m_Services = new();

    /// <summary>
    /// Texts that can't be read leave the value as it was: the decimal comma gives 30, and an
    /// exponent in a whole number gives 110. Spaces and a plus sign are accepted.
    /// </summary>
    [Theory]
    [InlineData("S_ADINTERVALSECONDS", "4.55e1", "45.5")]
    [InlineData("S_ADINTERVALSECONDS", "45,5", "30")]
    [InlineData("RVERSION", " +210 ", "210")]
    [InlineData("RVERSION", "2e2", "110")]
    [InlineData("D_REVIEWTYPE", "1", "Google")]
    [InlineData("D_REVIEWTYPE", "2", "Custom")]
    [InlineData("S_WEATHERENABLED", "1", "True")]
    [InlineData("S_WEATHERENABLED", "2", "False")]
    [InlineData("S_FINISHEDADSECONDS", "2.5", "2.5")]
    public void A_setting_is_taken_over_when_it_makes_sense(string key, string text, string expected)
    {
        m_Services.LogIn(new JsonObject { [key] = text });
        // The last arm takes any key not named above it, so a new key needs its own arm or it
        // would be compared with RaceFinishedAdDelay.
        object value = key switch
        {
            "S_ADINTERVALSECONDS" => OnlineServicePF.AdIntervalSeconds,
            "RVERSION" => OnlineServicePF.RequiredVersion,
            "D_REVIEWTYPE" => OnlineServicePF.ReviewType,
            "S_WEATHERENABLED" => OnlineServicePF.WeatherEnabled,
            _ => OnlineServicePF.RaceFinishedAdDelay,
        };
        Assert.Equal(expected, Convert.ToString(value, CultureInfo.InvariantCulture));
    }

    [Fact]
    public void Only_a_new_player_gets_the_controls_that_the_services_suggest()
    {
        var before = Registry.SteeringMode;
        var suggested = new JsonObject { ["D_STEERING"] = "3", ["D_AUTOTHROTTLE"] = "7" };
        // A JsonNode can have only one parent, and LogIn puts the object into its answer. Without
        // the copy the second login would throw.
        m_Services.LogIn(suggested.DeepClone().AsObject());
        Assert.Equal(before, Registry.SteeringMode);

        m_Services.LogIn(suggested, isNew: true);
        Assert.Equal(SteeringMode.Wheel, Registry.SteeringMode);
        Assert.True(Registry.AutoThrottle);
    }

    [Fact]
    public void The_monthly_rewards_repeat_their_last_day()
    {
        m_Services.LogIn(new JsonObject { ["DAILYREWARD"] = """[{"t": "d", "a": 5}, {"a": "300"}]""" });
        var days = OnlineServicePF.m_DailyReward.m_Items;
        Assert.Equal(28, days.Count);
        // The first entry has the type "d" and fills the second value. The other has no type and
        // its amount is a text, yet gives 300 in the first value, and it stands for days 2 to 28.
        Assert.Equal(new DailyRewardItem(0, 5), days[0]);
        Assert.All(days.Skip(1), day => Assert.Equal(new DailyRewardItem(300, 0), day));
    }
}
