namespace Duneshift.Game.Core.Languages;

/// <summary>A component that shows texts and must write them anew when the language changes.</summary>
public interface ILocalized
{
    void OnLocalize();
}
