/*
 * Lays out one plate of sample texts for each supported language on a single sheet. Play switches
 * the language, has CreatePage build the plate with the texts of that language, and puts it in a
 * grid of three columns. Line, Upper and Filled are the helpers for the labels and their texts.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using static Duneshift.Game.Core.Languages.GuiLocalize.CaseType;

namespace Duneshift.Pictures;

/// <summary>One page of the game's texts in each language that players can choose.</summary>
public sealed class Texts : Picture
{
    /// <summary>
    /// Three plates fit side by side: the third begins at 40 + 2 * 616 = 1272 and ends at 1872.
    /// </summary>
    public override int Width => 1920;

    public override int Height => 1080;

    public override void Play(Player player)
    {
        var sheet = Page.Open();
        var languages = ResourceManager.Instance.GameResources.SupportedLanguages;
        for (var i = 0; i < languages.Count; i++)
        {
            // This has to come before CreatePage, which looks up its texts while it builds the
            // plate. The last language stays set after the loop.
            Localization.Instance.CurrentLanguage = $"{languages[i]}";
            var page = sheet.Add(CreatePage(languages[i]));
            // Steps of 616 and 516 leave gaps of 16 between plates of 600 by 500. The fifth, with
            // i = 4, is in column 1 and row 1, at 656 and -548; y falls towards the bottom.
            page.Position = new Vector2(40 + i % 3 * 616, -32 - i / 3 * 516);
        }

        player.Wait(0.2f);
    }

    private static Element CreatePage(LanguageSetting language) => new Plate
    {
        Dock = Anchor.TopLeft, Size = new Vector2(600, 500), Color = Palette.Raised,
        Children =
        [
            Line(-14, Localization.Localize($"ID_{language}"), TextSize.Label, Palette.Ash),
            Line(-50, Upper("ID_LevelCompletedFinish"), TextSize.Title, Palette.Chalk, FontWeight.ExtraBold, leans: true, height: 76),
            Line(-128, Localization.Localize("ID_MapInfo2"), TextSize.Button, Palette.Paper, height: 70, wraps: true),
            Line(-212, Filled("ID_TakeoverMissionDescription", 40), TextSize.Row, Palette.Chalk),
            Line(-254, Filled("ID_MaintainSpeedForDurationMissionDescription", 45, Utility.LocalizeSpeed(120)), TextSize.Row, Palette.Chalk),
            Line(-296, Filled("ID_NewFuelTime", "04:12"), TextSize.Row, Palette.Gold),
            Line(-338, Localization.Localize("ID_YouAreOfflineCheckInternet"), TextSize.Label, Palette.Red),
            new Button { Dock = Anchor.BottomLeft, Position = new Vector2(28, 28), Text = Upper("ID_Restart") },
            new MainButton { Dock = Anchor.BottomRight, Position = new Vector2(-28, 24), Size = new Vector2(268, 88), Text = Upper("ID_Drive") },
        ],
    };

    /// <summary>
    /// The width of -56 is relative to the plate's: 600 - 56 = 544, which leaves 28 on either side.
    /// The pivot is at the top, so y is the upper edge of the line.
    /// </summary>
    private static Label Line(
        float y, string text, float size, Color color, FontWeight weight = FontWeight.Medium, bool leans = false, bool wraps = false,
        float height = 36) => new()
        {
            Anchor = Anchor.AlongTop, Pivot = new Vector2(0.5f, 1), Y = y, Size = new Vector2(-56, height), Text = text, FontSize = size,
            Color = color, Weight = weight, Leans = leans, Wraps = wraps,
        };

    private static string Upper(string key) => Localization.Localize(key, AllUpper);

    private static string Filled(string key, params object[] values) => Localization.Localize(key).Fill(values);
}
