/*
 * Shows a title and a sentence in 24 languages as a grid of cells on one page. Play turns each
 * entry of m_Texts into an element with three labels: the language's name, the title and the text.
 * The grid is worked out from the entry's index alone, so the order of the entries is the order on
 * the sheet.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Pictures;

/// <summary>One text in all supported languages.</summary>
public sealed class EngineScripts : Picture
{
    private static readonly (string Language, string Title, string Text)[] m_Texts =
    [
        ("English", "TOP SPEED", "Overtake close to score more: 286 km/h!"),
        ("French", "VITESSE MAXIMALE", "Doublez de près pour marquer plus : 286 km/h !"),
        ("Spanish", "VELOCIDAD MÁXIMA", "¡Adelanta de cerca para sumar más: 286 km/h!"),
        ("Chinese", "最高速度", "贴近超车可获得更多分数：286 km/h！"),
        ("Russian", "МАКСИМАЛЬНАЯ СКОРОСТЬ", "Обгоняйте вплотную, чтобы набрать больше: 286 км/ч!"),
        ("German", "HÖCHSTGESCHWINDIGKEIT", "Überhole knapp, um mehr Punkte zu holen: 286 km/h!"),
        ("Arabic", "السرعة القصوى", "تجاوز عن قرب لتحصل على نقاط أكثر: \u2068286 km/h\u2069!"),
        ("Hindi", "अधिकतम गति", "ज़्यादा अंकों के लिए पास से आगे निकलें: 286 km/h!"),
        ("Indonesian", "KECEPATAN TERTINGGI", "Salip dari dekat untuk poin lebih: 286 km/h!"),
        ("Italian", "VELOCITÀ MASSIMA", "Sorpassa da vicino per più punti: 286 km/h!"),
        ("Turkish", "EN YÜKSEK HIZ", "Daha çok puan için yakından geç: 286 km/sa! İğne"),
        ("Portuguese", "VELOCIDADE MÁXIMA", "Ultrapasse de perto e marque mais: 286 km/h!"),
        ("Korean", "최고 속도", "가까이 추월하면 점수가 더 올라갑니다: 286 km/h!"),
        ("Polish", "PRĘDKOŚĆ MAKSYMALNA", "Wyprzedzaj blisko, by zdobyć więcej: 286 km/h!"),
        ("Ukrainian", "МАКСИМАЛЬНА ШВИДКІСТЬ", "Обганяйте впритул, щоб набрати більше: 286 км/год!"),
        ("Vietnamese", "TỐC ĐỘ TỐI ĐA", "Vượt thật sát để ghi thêm điểm: 286 km/h!"),
        ("Dutch", "TOPSNELHEID", "Haal rakelings in voor meer punten: 286 km/u!"),
        ("Swedish", "TOPPFART", "Kör om nära för fler poäng: 286 km/h!"),
        ("Danish", "TOPFART", "Overhal tæt på for flere point: 286 km/t!"),
        ("Norwegian", "TOPPFART", "Kjør forbi tett på for flere poeng: 286 km/t!"),
        ("Hungarian", "VÉGSEBESSÉG", "Előzz közelről, hogy többet szerezz: 286 km/h!"),
        ("Hebrew", "מהירות מרבית", "עקפו מקרוב כדי לצבור יותר: \u2068286 km/h\u2069!"),
        ("Romanian", "VITEZĂ MAXIMĂ", "Depășește de aproape pentru mai multe puncte: 286 km/h!"),
        ("Serbian", "NAJVEĆA BRZINA", "Pretiči izbliza za više poena: 286 km/h!"),
    ];

    public override int Width => 1920;

    public override int Height => 1080;

    public override void Play(Player player)
    {
        var sheet = Page.Open();
        // Three columns and eight rows hold exactly the 24 entries. A ninth row would begin at 36
        // + 8 * 128 = 1060 and run over the page's height of 1080, so another language needs a
        // tighter grid.
        for (var i = 0; i < m_Texts.Length; i++)
        {
            var (language, title, text) = m_Texts[i];
            // The last entry, i = 23, is in column 2 and row 7: x = 48 + 2 * 616 = 1280 and y =
            // -36 - 7 * 128 = -932. Its right edge at 1872 leaves the same margin of 48 as on the
            // left.
            sheet.Add(new Element
            {
                Dock = Anchor.TopLeft, Position = new Vector2(48 + i % 3 * 616, -36 - i / 3 * 128), Size = new Vector2(592, 120),
                Children =
                [
                    new Label
                    {
                        // The name stays in English, so a reader can tell the cells apart without
                        // knowing the script.
                        Anchor = Anchor.AlongTop, Y = -12, Size = new Vector2(0, 24), Text = language, FontSize = TextSize.Label,
                        Color = Palette.Ash,
                    },
                    new Label
                    {
                        Anchor = Anchor.AlongTop, Y = -48, Size = new Vector2(0, 44), Text = title, FontSize = TextSize.Balance,
                        Weight = FontWeight.ExtraBold, Leans = true,
                    },
                    new Label
                    {
                        Anchor = Anchor.AlongTop, Y = -88, Size = new Vector2(0, 34), Text = text, FontSize = TextSize.Button,
                        Color = Palette.Paper,
                    },
                ],
            });
        }

        player.Wait(0.1f);
    }
}
