using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Developers;

/// <summary>An input line for commands with their results. While typing, matching commands are shown.</summary>
public sealed class ConsolePanel : Canvas
{
    private const int MostLines = 18;

    private readonly CommandList m_Commands = new(typeof(ConsoleHandler));
    private readonly List<string> m_Lines = [];
    private readonly Label m_Output;

    public ConsolePanel()
    {
        (Order, Shown) = (2000, false);
        Children =
        [
            new Plate
            {
                Dock = Anchor.AlongTop, Size = new Vector2(0, 640), Color = Palette.Ink.WithAlpha(0.92f), Radius = 0,
                Children =
                [
                    Line = new TextField { Dock = Anchor.TopLeft, Position = new Vector2(24, -20), Size = new Vector2(1000, 64), Hint = "Command" },
                    m_Output = new Label
                    {
                        Anchor = Anchor.Fill, Margin = new Edges(32, 100, 32, 16), Wraps = true, AlignDown = 0, FontSize = TextSize.Label,
                    },
                ],
            },
        ];
        Line.Changed += ShowMatches;
        Line.Submitted += Run;
    }

    public TextField Line { get; }

    public void Toggle()
    {
        Shown = !Shown;
        Focus.Set(Shown ? Line : null);
        if (Shown) ShowMatches(Line.Text);
    }

    protected override void OnFrame()
    {
        // Escape or a click outside takes the focus from the field, which closes the console.
        if (Focus.Current != Line) Shown = false;
    }

    private void ShowMatches(string text)
    {
        var matches = m_Commands.Find(text.Trim()).Take(MostLines).ToList();
        Write(matches.Count > 0 ? matches : m_Lines);
    }

    private void Run(string text)
    {
        if (text.Trim().Length == 0) return;
        m_Lines.Add(m_Commands.Run(text.Trim()));
        if (m_Lines.Count > MostLines) m_Lines.RemoveAt(0);
        Line.Text = "";
        Write(m_Lines);
    }

    private void Write(IEnumerable<string> lines) => m_Output.Text = RichText.Escape(string.Join('\n', lines));
}
