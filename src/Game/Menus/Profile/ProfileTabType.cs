namespace Duneshift.Game.Menus;

/// <summary>The pages of a profile, in the order of their tabs.</summary>
public enum ProfileTabType
{
    Profile,
    Cars,
    Emoji,
    Chat,
    Horn,
}
