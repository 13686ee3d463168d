namespace Duneshift.Pictures;

public sealed class RaceDay : RacePicture;
