using Duneshift.Catalogue;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Progression;

// Catalogue [missions]: prints what the game has to offer, for those who tune it: its cars and maps. For missions it writes a
// record and the texts of every kind to the desktop.
_ = new GameHost();
if (args is ["missions"])
{
    Localization.Instance.ChooseLanguage();
    MissionManager.GenerateMissionLocalizedTitles();
    MissionManager.GenerateAllMissionLocalizedDescriptions();
    MissionManager.GenerateMissionTemplates();
    return;
}

CarTable.Print();
Console.WriteLine();
MapTable.Print();
