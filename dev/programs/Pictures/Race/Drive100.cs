namespace Duneshift.Pictures;

public sealed class Drive100() : SpeedPicture("Prius", 100);
