using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Core.Countries;

/// <summary>Finds countries and their flags by their letter code or numeric code.</summary>
public sealed class CountryManager
{
    private static readonly OnePerRun<CountryManager> m_Instance =
        new(() => new CountryManager(DataAssets.Load<CountryLibrary>("CountryLibrary", pack: "flags")));

    private readonly Dictionary<string, Country> m_Countries = [];
    private readonly Dictionary<int, Country> m_UnCodeToCountries = [];

    static CountryManager() => HostReset.Register(() => PlayerCode = null);

    internal CountryManager(CountryLibrary? library)
    {
        Countries = library?.CountryList;
        Default = library?.Default;
        foreach (var country in Countries ?? []) Add(country);
    }

    public static CountryManager Instance => m_Instance.Value;

    /// <summary>The country of the player, once it is known.</summary>
    public static string? PlayerCode { get; set; }

    public List<Country>? Countries { get; }

    /// <summary>The result for unknown codes.</summary>
    public Country? Default { get; set; }

    /// <summary>Makes sure that the list exists.</summary>
    public void Initialize() { }

    public Country? GetCountry(string code) => m_Countries.GetValueOrDefault(code) ?? Default;

    public Country? GetCountryByUnCode(int code) => m_UnCodeToCountries.GetValueOrDefault(code) ?? Default;

    /// <summary>The country that others see. Null if the player hides it, or it isn't known.</summary>
    public Texture? GetFlag(int unCode) => unCode > 0 ? GetCountryByUnCode(unCode)?.Flag : null;

    private void Add(Country country)
    {
        if (!m_Countries.TryAdd(country.Code, country))
        {
            Log.Error($"DUPLICATE COUNTRY ENTRY! {country.Code}");
            return;
        }

        if (!CountryCodes.All.TryGetValue(country.Code, out var number)) return;
        country.UnCode = number;
        if (!m_UnCodeToCountries.TryAdd(number, country)) Log.Error($"DUPLICATE COUNTRY UN CODE ENTERY ATTEMPT! {number}");
    }
}
