namespace Duneshift.Game.Core.Languages;

/// <summary>A component whose texts must be updated when the language changes.</summary>
public interface ILocalized
{
    void OnLocalize();
}
