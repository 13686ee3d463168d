namespace Duneshift.Game.Progression;

public enum ChallengeLevelType
{
    TimeTrial,
    NoCrash,
    Overtake,
}
