namespace Duneshift.Game.Core.Countries;

public sealed class CountryLibrary
{
    /// <summary>Stands for every country that is not in the list.</summary>
    public Country? Default { get; set; }

    public List<Country> CountryList { get; set; } = [];
}
