using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Helpers;

public static partial class Utility
{
    /// <summary>In letters.</summary>
    public const int LongestName = NameRules.Longest;

    private const float MetresPerMile = 1609.344f;

    /// <summary>From this value on, distances are shown without decimals.</summary>
    private const float LongDistance = 1000;

    /// <summary>A distance in the units of the player's speedometer.</summary>
    public static string TellDistance(float metres)
    {
        var (key, longKey, value) = Registry.SpeedUnit == SpeedUnit.Mph
            ? ("ID_MilesX", "ID_WholeMilesX", metres / MetresPerMile)
            : ("ID_KilometresX", "ID_WholeKilometresX", metres / 1000);
        return Localization.Localize(value < LongDistance ? key : longKey).Fill(value);
    }

    /// <summary>A share of 1 in whole percent.</summary>
    public static string TellShare(float share) => share.ToString("P0", Localization.Instance.Culture);

    /// <summary>
    /// Cuts a name to <see cref="LongestName"/> letters as they are seen: an emoji counts as one, and stays whole.
    /// </summary>
    public static string CutName(string name)
    {
        var letters = new StringInfo(name);
        return letters.LengthInTextElements > LongestName ? letters.SubstringByTextElements(0, LongestName) : name;
    }

    /// <summary>The currency's name as it is written within a sentence.</summary>
    /// <param name="currencyCode">One of <see cref="Currency"/>.</param>
    public static string LocalizeCurrencyType(string? currencyCode) => currencyCode switch
    {
        Currency.Coins => Localization.Localize("ID_CoinsInSentence"),
        Currency.Diamonds => Localization.Localize("ID_DiamondsInSentence"),
        _ => throw new ArgumentException("Unknown currency type", nameof(currencyCode)),
    };

    /// <summary>The text of a button that starts one or more adverts.</summary>
    public static string GetRewardedAdText(string localizationText, int currentCount, int requiredAmount)
    {
        var text = Localization.Localize(localizationText, GuiLocalize.CaseType.AllUpper);
        return requiredAmount > 1 ? $"{text} ({currentCount}/{requiredAmount})" : text;
    }

    /// <summary>A pack's size, and how much of it has arrived if it is being downloaded.</summary>
    public static string GetDownloadText(float? progress, long bytes)
    {
        var size = Localization.Localize("ID_MegabytesX").Fill(MathF.Ceiling(bytes / 1e6f));
        return progress is { } share ? $"{TellShare(share)}  \u00B7  {size}" : size;
    }

    /// <summary>A deep copy.</summary>
    public static T DeepCloneWithJson<T>(T obj) where T : class =>
        JsonSerializer.Deserialize<T>(JsonSerializer.SerializeToUtf8Bytes(obj, PackJson.Options), PackJson.Options)!;

    /// <summary>A question with its price.</summary>
    /// <param name="question">The key of a text with places for the currency's sign and the price.</param>
    public static string AskPrice(string question, int price, bool inDiamonds) =>
        Localization.Localize(question).Fill(TextPictures.Money(inDiamonds), price);

    /// <summary>Reads a record. Logs a text that can't be read.</summary>
    public static bool JsonConvertTryDeserializeObject<T>(string? json, [NotNullWhen(true)] out T? result) where T : class
    {
        result = null;
        try
        {
            if (json != null) result = JsonSerializer.Deserialize<T>(json, PackJson.Options);
        }
        catch (Exception fault) when (fault is JsonException or FormatException)
        {
            Log.Error($"This is no {typeof(T).Name}: {fault.Message}");
        }

        return result != null;
    }
}
