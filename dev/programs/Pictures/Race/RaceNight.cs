using Duneshift.Game.Race;

namespace Duneshift.Pictures;

public sealed class RaceNight : RacePicture
{
    protected override void Describe() => GameManager.DayStatus = DayStatus.Night;
}
