namespace Duneshift.Game.StartUp;

/// <summary>How near the driver is seen: for the profile, or whole for the end of the first race.</summary>
public enum ProfileCharacterRenderMode
{
    Profile,
    Tutorial,
}
