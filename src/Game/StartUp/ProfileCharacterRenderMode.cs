namespace Duneshift.Game.StartUp;

/// <summary>The views of the driver: near for the profile, or whole for the end of the first race.</summary>
public enum ProfileCharacterRenderMode
{
    Profile,
    Tutorial,
}
