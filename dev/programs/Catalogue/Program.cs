using Duneshift.Catalogue;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Progression;

// Catalogue [missions]: prints the game's cars and maps, for those who tune them. With "missions", writes a record and the texts
// of every kind of mission to the desktop.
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
