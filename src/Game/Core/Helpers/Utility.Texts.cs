using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using Duneshift.Engine;
using Duneshift.Engine.Packs;

namespace Duneshift.Game.Core.Helpers;

public static partial class Utility
{
    /// <summary>In letters.</summary>
    public const int LongestName = 15;

    private const float MetresPerMile = 1609.344f;

    /// <summary>From here on nobody cares for tenths.</summary>
    private const float LongDistance = 1000;

    /// <summary>A distance as the player's speedometer counts it.</summary>
    public static string TellDistance(float metres)
    {
        var (key, longKey, value) = Registry.SpeedUnit == SpeedUnit.Mph
            ? ("ID_MilesX", "ID_WholeMilesX", metres / MetresPerMile)
            : ("ID_KilometresX", "ID_WholeKilometresX", metres / 1000);
        return string.Format(Localization.Instance.Culture, Localization.Localize(value < LongDistance ? key : longKey), value);
    }

    /// <summary>Also a word for a player who has chosen no name.</summary>
    public static string TellName(string? name, bool isMe) =>
        name is { Length: > 0 } ? name : Localization.Localize(isMe ? "ID_You" : "ID_Driver");

    /// <summary>As much of a name as there is room for, counted as it is seen: an emoji stays whole, however many chars code it.</summary>
    public static string CutName(string name)
    {
        var letters = new StringInfo(name);
        return letters.LengthInTextElements > LongestName ? letters.SubstringByTextElements(0, LongestName) : name;
    }

    /// <summary>As it is written within a sentence.</summary>
    /// <param name="currencyCode">One of <see cref="Currency"/>.</param>
    public static string LocalizeCurrencyType(string? currencyCode) => currencyCode switch
    {
        Currency.Coins => Localization.Localize("ID_CoinsInSentence"),
        Currency.Diamonds => Localization.Localize("ID_DiamondsInSentence"),
        _ => throw new ArgumentException("Unknown currency type", nameof(currencyCode)),
    };

    /// <summary>The text of a button that asks for one or more adverts.</summary>
    public static string GetRewardedAdText(string localizationText, int currentCount, int requiredAmount)
    {
        var text = Localization.Localize(localizationText, GuiLocalize.CaseType.AllUpper);
        return requiredAmount > 1 ? $"{text} ({currentCount}/{requiredAmount})" : text;
    }

    /// <summary>How large a pack is, and how much of it has come if it is on its way.</summary>
    public static string GetDownloadText(float? progress, long bytes)
    {
        var size = string.Format(Localization.Instance.Culture, "{0:0} MB", MathF.Ceiling(bytes / 1e6f));
        return progress is { } share ? $"{share:0%}  \u00B7  {size}" : size;
    }

    /// <summary>A copy that shares nothing with the original.</summary>
    public static T DeepCloneWithJson<T>(T obj) where T : class =>
        JsonSerializer.Deserialize<T>(JsonSerializer.SerializeToUtf8Bytes(obj, PackJson.Options), PackJson.Options)!;

    /// <summary>A question with its price.</summary>
    /// <param name="question">The key of a text with places for the currency's sign and the price.</param>
    public static string AskPrice(string question, int price, bool inDiamonds) =>
        string.Format(Localization.Instance.Culture, Localization.Localize(question), TextPictures.Money(inDiamonds), price);

    /// <summary>Reads a record; a text that does not hold one is logged.</summary>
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
