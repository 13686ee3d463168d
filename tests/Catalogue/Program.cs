using Duneshift.Catalogue;
using Duneshift.Engine.Hosting;

// Prints what the game has to offer, for those who tune it: its cars and maps.
_ = new GameHost();
CarTable.Print();
Console.WriteLine();
MapTable.Print();
