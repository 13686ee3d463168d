using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Engine.Typography;

namespace Duneshift.Game.Core.Widgets;

/// <summary>A short explanation that goes away by itself.</summary>
public class TooltipItem : Element
{
    private const float ShownSeconds = 3.5f;

    private DelayedCall? m_Timeout;

    public TooltipItem()
    {
        Size = new Vector2(420, 110);
        Shown = false;
        Children =
        [
            new Plate { Anchor = Anchor.Fill, Color = Palette.Key, CastsShadow = true },
            Description = new Label
            {
                Anchor = Anchor.Fill, Margin = new Edges(20, 12), Wraps = true, FontSize = TextSize.Button, Align = TextAlign.Center,
            },
        ];
    }

    public Label Description { get; }

    public void Open()
    {
        if (!Alive) return;
        m_Timeout?.Cancel();
        Shown = true;
        m_Timeout = Timers.After(ShownSeconds, Close, this);
    }

    public void SetDescription(string description) => Description.Text = description;

    public void Close()
    {
        if (!Alive) return;
        m_Timeout?.Cancel();
        Shown = false;
    }

    public void OnClosed() => Close();
}
