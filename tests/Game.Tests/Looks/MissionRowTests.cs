/*
 * Builds a row for each mission in the catalogue and checks that every kind of mission has a way
 * to reach it. Both tests call ComeHome first, because they need the garage interface that the
 * base class provides. The first flattens missions.json through MissionsIn, which creates one
 * mission per level, and gathers the squeezed texts of all languages before it asserts, so one run
 * lists them all.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Duneshift.Engine.Interface;
using Duneshift.Game.Progression;
using Duneshift.Game.Tests.Garage;

namespace Duneshift.Game.Tests.Looks;

/// <summary>The missions of later days and levels, which no screen shows on the first day.</summary>
public sealed class MissionRowTests : GarageStory
{
    [Fact]
    public void Every_mission_has_room_for_its_task_in_every_language()
    {
        ComeHome();
        var missions = MissionsIn(JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "catalogues", "missions.json")))).ToList();
        var squeezed = new List<string>();
        foreach (var language in ResourceManager.Instance.GameResources.SupportedLanguages)
        {
            // The language is set before the rows are built, so that their texts are written and
            // measured in it.
            Localization.Instance.CurrentLanguage = $"{language}";
            var rows = Ui.Add(new Element { Children = [.. missions.Select(mission => new QuestItem(mission) { OnClaimed = () => { } })] });
            Wait(0.1f);
            // Only writers two levels below the container count, which are direct children of a
            // QuestItem; other texts on the screen are ignored.
            squeezed.AddRange(WrittenText.ReadAll()
                .Where(text => text.Writer.Parent?.Parent == rows && (text.IsCutShort || text.TearsWord)).Select(text => text.Text));
            rows.Destroy();
        }

        Assert.Empty(squeezed);
    }

    [Fact]
    public void Every_kind_of_mission_has_a_button_that_helps_with_it()
    {
        ComeHome();
        Assert.All(MissionKinds.All, static kind => Assert.True(Ui.KnowsWayTo(new MissionGoToInfo(kind.Name, null, null)), kind.Name));
    }

    /// <summary>The missions at any depth of the tables, once for each of their levels.</summary>
    private static IEnumerable<Mission> MissionsIn(JsonNode? node) => node switch
    {
        JsonArray rows => rows.SelectMany(MissionsIn),
        JsonObject row when row["Levels"] is JsonArray levels => levels.Select((_, level) =>
            MissionJsonProcessing.CreateMission(row.Deserialize<MissionDto>()! with { Level = level })),
        JsonObject table => table.SelectMany(entry => MissionsIn(entry.Value)),
        _ => [],
    };
}
