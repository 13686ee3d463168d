using Duneshift.Catalogue;
using Duneshift.Engine.Hosting;

// Prints what the game has to offer, for those who tune it: its cars and maps, and the texts that lack a language.
_ = new GameHost();
CarTable.Print();
Console.WriteLine();
MapTable.Print();
Console.WriteLine();
return MissingTexts.Print() ? 0 : 1;
