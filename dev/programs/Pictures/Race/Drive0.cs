namespace Duneshift.Pictures;

public sealed class Drive0() : SpeedPicture("Prius", 0);
