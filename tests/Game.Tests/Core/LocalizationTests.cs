using System.Globalization;
using System.Text;
using Duneshift.Engine.Hosting;

namespace Duneshift.Game.Tests.Core;

public sealed class LocalizationTests
{
    public LocalizationTests() => _ = new GameHost();

    [Fact]
    public void A_file_holds_a_text_for_each_key()
    {
        var file = "\t// a = b\r\n\r\nID_A =  one\\n two \r\nID_B= 1 + 1 = 2\nID_C=\nID_A = three";
        var texts = new ByteReader(Encoding.UTF8.GetBytes(file)).ReadDictionary();
        Assert.Equal(new() { ["ID_A"] = "three", ["ID_B"] = "1 + 1 = 2", ["ID_C"] = "" }, texts);
        Assert.Equal("one\n two", new ByteReader("ID_A =  one\\n two "u8.ToArray()).ReadDictionary()["ID_A"]);
        Assert.Throws<FormatException>(() => new ByteReader("ID_A"u8.ToArray()).ReadDictionary());
    }

    [Fact]
    public void Texts_follow_the_language_and_a_missing_one_changes_nothing()
    {
        var localization = Localization.Instance;
        Assert.Equal("ID_Diamond", Localization.Localize("ID_Diamond"));
        localization.CurrentLanguage = "English";
        var changes = 0;
        localization.LocalizeChanged += () => changes++;
        localization.CurrentLanguage = "Hungarian";
        Assert.Equal(("English", "Diamonds", 0), (localization.CurrentLanguage, Localization.Localize("ID_Diamond"), changes));
        localization.CurrentLanguage = "Turkish";
        Assert.Equal(("Turkish", "Elmas", 1), (localization.CurrentLanguage, Localization.Localize("ID_Diamond"), changes));
    }

    [Theory]
    [InlineData("2:00:00:30", "2 d 0 h", "2 d 0 h 30 s")]
    [InlineData("2:00:05:00", "2 d 0 h 5 m", "2 d 0 h 5 m 0 s")]
    [InlineData("0:03:00:09", "3 h 0 m", "3 h 0 m 9 s")]
    [InlineData("0:00:00:59", "59 s", "59 s")]
    public void Countdowns_show_no_more_zeros_than_needed_and_never_nothing(string left, string inMinutes, string inSeconds)
    {
        Localization.Instance.CurrentLanguage = "English";
        var time = TimeSpan.Parse(left, CultureInfo.InvariantCulture);
        Assert.Equal((inMinutes, inSeconds), (TimeTexts.InMinutes(time).Replace('\u2009', ' '), TimeTexts.InSeconds(time).Replace('\u2009', ' ')));
    }

    [Fact]
    public void Letters_change_case_by_the_rules_of_the_language()
    {
        Localization.Instance.CurrentLanguage = "Turkish";
        Assert.Equal("DİREKSİYON", GuiLocalize.ProcessCaseType("direksiyon", GuiLocalize.CaseType.AllUpper));
        Localization.Instance.CurrentLanguage = "German";
        Assert.Equal("GROSSE TÜR", GuiLocalize.ProcessCaseType("große Tür", GuiLocalize.CaseType.AllUpper));
        Localization.Instance.CurrentLanguage = "English";
        Assert.Equal("STRASSE", GuiLocalize.ProcessCaseType("Straße", GuiLocalize.CaseType.AllUpper));
        Assert.Equal("Two Wide Lanes", GuiLocalize.ProcessCaseType("tWO wide LANES", GuiLocalize.CaseType.TitleCase));
    }
}
