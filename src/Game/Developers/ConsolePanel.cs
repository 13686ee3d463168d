using System.Collections.Concurrent;
using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Developers;

/// <summary>
/// An input line for commands, with their results and what is logged meanwhile: many answers take a moment. While typing, matching
/// commands are shown.
/// </summary>
public sealed class ConsolePanel : Canvas
{
    private const int MostLines = 18;

    private readonly CommandList m_Commands = new(typeof(ConsoleHandler));
    private readonly List<string> m_Lines = [];
    private readonly ConcurrentQueue<string> m_Logged = [];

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
                    Output = new Label
                    {
                        Anchor = Anchor.Fill, Margin = new Edges(32, 100, 32, 16), Wraps = true, AlignDown = 0, FontSize = TextSize.Label,
                    },
                ],
            },
        ];
        Line.Changed += _ => Write();
        Line.Submitted += Run;
    }

    public TextField Line { get; }

    public Label Output { get; }

    public void Toggle()
    {
        Shown = !Shown;
        Focus.Set(Shown ? Line : null);
        if (Shown) Write();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Log.Logged += m_Logged.Enqueue;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Log.Logged -= m_Logged.Enqueue;
    }

    protected override void OnFrame()
    {
        while (m_Logged.TryDequeue(out var message)) Add(message);
        // Escape or a click outside takes the focus from the field, which closes the console.
        if (Focus.Current != Line) Shown = false;
    }

    private void Run(string text)
    {
        if (text.Trim().Length == 0) return;
        Line.Text = "";
        Add(m_Commands.Run(text.Trim()));
    }

    private void Add(string text)
    {
        m_Lines.AddRange(text.Split('\n'));
        m_Lines.RemoveRange(0, Math.Max(0, m_Lines.Count - MostLines));
        Write();
    }

    private void Write()
    {
        var typed = Line.Text.Trim();
        var matches = typed.Length > 0 || m_Lines.Count == 0 ? m_Commands.Find(typed).Take(MostLines).ToList() : [];
        Output.Text = RichText.Escape(string.Join('\n', matches.Count > 0 ? matches : m_Lines));
    }
}
