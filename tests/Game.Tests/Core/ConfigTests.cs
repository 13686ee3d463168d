using System.Text.Json.Nodes;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Core;

public sealed class ConfigTests
{
    public ConfigTests() => _ = new GameHost();

    [Fact]
    public void Without_a_document_every_value_has_its_default()
    {
        var config = Config.Instance;
        Assert.Equal([2, 2, 3, 3, 4, 4, 6, 6, 9, 9], config.GetMatchMakingSeconds());
        Assert.Equal((7000, 180, 250), (config.GetCrashImpulseZ(), config.GetFarClip(), config.GetAndroidFogActiveFarClip()));
        Assert.Null(config.GetBotFallbackSeconds());
        Assert.Equal(75, config.GetTrafficDensitySettings().GetDensity(TrafficDensity.High).MultiplayerVehicleCount);
        Assert.False(config.RemoteConfigInited);
    }

    [Fact]
    public void Values_are_taken_over_where_they_make_sense()
    {
        Receive("""
            {
                "BotFallbackSeconds": 0, "RaceFinishedAdDelay": -1, "CrashImpulseZ": -5, "BetSystemActive": "0",
                "CamNoiseActive": "on", "MaxGhostDistance": "12.5", "matchMakingSeconds": " 1, 2 ,3",
                "TrafficDensitySettings": {"Settings": {"Low": {"MultiplayerVehicleCount": 9}, "Enormous": {}}},
                "BotRemoteParams": {"LandingPlayerSettings": []},
                "NitroSettings": {"UpNitro": 5}, "storeId": "spring"}
            """, tag: "NOT_TAGGED");
        var config = Config.Instance;
        Assert.Null(config.GetBotFallbackSeconds());
        Assert.Equal((-1, 7000, 12.5f), (config.GetRaceFinishedAdDelay(), config.GetCrashImpulseZ(), config.GetMaxGhostDistance()));
        Assert.Equal((false, true), (config.GetBetSystemActive(), config.GetCamNoiseActive()));
        Assert.Equal([1, 2, 3], config.GetMatchMakingSeconds());
        Assert.Equal(9, config.GetTrafficDensitySettings().GetDensity(TrafficDensity.Low).MultiplayerVehicleCount);
        Assert.Equal("Default", config.GetBotRemoteParams().GetBotSetting(BotType.LandingPlayer, 7).Name);
        Assert.Equal((5, 1.8f), (config.GetNitroSettings().UpNitro, config.GetNitroSettings().Acceleration));
        Assert.Equal(("", "spring", true), (config.GetTag(), config.GetStoreId(), config.RemoteConfigInited));
    }

    [Fact]
    public void A_broken_record_ends_the_reading_but_listeners_still_hear_of_it()
    {
        var config = Config.Instance;
        var readings = 0;
        config.OnRemoteConfigInited += () => readings++;
        Receive("""{"CrashImpulseX": 1, "MAPS": "[", "storeId": "spring"}""");
        Assert.Equal((1, 1, false), (config.GetCrashImpulseX(), readings, config.RemoteConfigInited));
        Assert.Null(config.GetStoreId());

        Receive("""{"TrafficDensitySettings": "[", "storeId": "spring"}""");
        Assert.Equal(("spring", true), (config.GetStoreId(), config.RemoteConfigInited));
    }

    [Fact]
    public void Lists_of_numbers_are_read_whole_or_not_at_all()
    {
        Assert.Null(Config.ParseMatchmakingSeconds("1,,2"));
        Assert.Equal([5, 4, 3, 7], Config.ParseLevel("5 - 3, 7, 4"));
        Assert.Null(Config.ParseLevel("1-2-3"));
        Assert.Equal([3, 9], Config.ParseRateusLevels("9,3,9"));
    }

    private static void Receive(string values, string tag = "") => RemoteConfiguration.Receive(new(tag, JsonNode.Parse(values)!.AsObject()));
}
