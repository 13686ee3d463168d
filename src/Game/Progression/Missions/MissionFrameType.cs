namespace Duneshift.Game.Progression;

/// <summary>The sizes of a mission's row.</summary>
public enum MissionFrameType
{
    Normal,
    Big,
}
