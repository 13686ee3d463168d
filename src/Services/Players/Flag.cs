namespace Duneshift.Services.Players;

/// <summary>The country by which others see a player, as the UN's number; a negative one hides it, 0 is none.</summary>
internal static class Flag
{
    private const string Document = "COUNTRY";
    private const int Hidden = -1;

    /// <summary>Takes over the country of the player's machine. Whether it is shown remains the player's choice.</summary>
    public static void SetCountry(Player player, string? country)
    {
        if (country == null || !CountryCodes.All.ContainsKey(country) || player.Documents.Text(Document) == country) return;
        player.Documents.WriteText(Document, country);
        if (Of(player) >= 0) Show(player, true);
    }

    public static int Of(Player player) => player.Statistics.Count(PublicStatistic.Country);

    public static void Show(Player player, bool isShown) => player.Statistics[PublicStatistic.Country] =
        isShown ? CountryCodes.All.GetValueOrDefault(player.Documents.Text(Document) ?? "") : Hidden;
}
