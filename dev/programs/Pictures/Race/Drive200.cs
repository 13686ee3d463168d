namespace Duneshift.Pictures;

public sealed class Drive200() : SpeedPicture("Courser", 200);
