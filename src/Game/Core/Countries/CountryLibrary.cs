namespace Duneshift.Game.Core.Countries;

public sealed class CountryLibrary
{
    /// <summary>Used for every country that isn't in the list.</summary>
    public Country? Default { get; set; }

    public List<Country> CountryList { get; set; } = [];
}
