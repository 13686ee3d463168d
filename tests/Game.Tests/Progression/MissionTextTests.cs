using System.Text.Json;
using Duneshift.Engine.Hosting;
using Duneshift.Engine.Packs;
using Duneshift.Game.Progression;

namespace Duneshift.Game.Tests.Progression;

public sealed class MissionTextTests
{
    [Fact]
    public void Every_kind_of_mission_tells_what_to_do_in_every_language()
    {
        _ = new GameHost(seed: 1);
        foreach (var language in ResourceManager.Instance.GameResources.SupportedLanguages)
        {
            Localization.Instance.CurrentLanguage = $"{language}";
            var missions = MissionManager.GetMockMissionsJson().Deserialize<List<MissionDto>>(PackJson.Options)!
            .ConvertAll(MissionJsonProcessing.CreateMission);
            Assert.Equal(MissionKinds.All, missions.Select(mission => mission.LevelType));
            Assert.DoesNotContain(missions, mission => mission.Description.Contains("ID_") || mission.Description.Contains('['));
        }
    }

    [Theory]
    [InlineData("WinRaceMission", "NeededWins", "1", "Win 1 duel")]
    [InlineData("WinRaceMission", "NeededWins", "2", "Win 2 duels")]
    [InlineData("TotalDriveInOpposingLaneDurationMission", "RequiredTotalDuration", "2.5", "Drive against the traffic for 150 seconds in all")]
    [InlineData("TotalDriveInOpposingLaneDurationMission", "RequiredTotalDuration", "300", "Drive against the traffic for 18000 seconds in all (5\u00A0h)")]
    public void Words_fit_their_number(string kind, string value, string needed, string text)
    {
        _ = new GameHost();
        Localization.Instance.CurrentLanguage = "English";
        var mission = JsonSerializer.Deserialize<MissionDto>(
            $$"""{"MissionType": "{{kind}}", "Levels": [{"RewardType": "CO", "RewardAmount": 1, "{{value}}": {{needed}}}]}""", PackJson.Options)!;
        Assert.Equal(text, MissionJsonProcessing.CreateMission(mission).Description.Replace("<color=#3edefa>", "").Replace("</color>", ""));
    }
}
