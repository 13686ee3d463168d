namespace Duneshift.Game.Progression;

/// <summary>How much room a mission's row takes.</summary>
public enum MissionFrameType
{
    Normal,
    Big,
}
