using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Core;

public sealed class CountryTests
{
    public CountryTests() => _ = new GameHost();

    [Fact]
    public void Every_country_has_its_number_and_a_flag()
    {
        var countries = CountryManager.Instance;
        Assert.Equal(249, countries.Countries!.Count);
        Assert.Equal(249, countries.Countries.Select(country => country.UnCode).Distinct().Count());
        Assert.All(countries.Countries, country => Assert.Equal(120, country.Flag?.Width));
        Assert.Equal(("DE", "ZM"), (countries.GetCountryByUnCode(276)!.Code, countries.GetCountryByUnCode(894)!.Code));
        Assert.Same(countries.Default, countries.GetCountryByUnCode(-1));
        Assert.NotNull(countries.Default!.Flag);
    }

    [Fact]
    public void The_list_may_hold_mistakes_and_countries_of_its_own()
    {
        var countries = new CountryManager(new CountryLibrary
        {
            CountryList = [new() { Code = "DE", UnCode = 1 }, new() { Code = "DE" }, new() { Code = "XX", UnCode = 5 }],
        });
        Assert.Equal(276, countries.GetCountry("DE")!.UnCode);
        Assert.Equal("XX", countries.GetCountry("XX")!.Code);
        Assert.Null(countries.GetCountryByUnCode(5));
    }
}
