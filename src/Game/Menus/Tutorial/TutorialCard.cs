using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>A lesson, with an icon, a sentence and the keys to press.</summary>
public sealed class TutorialCard : Plate
{
    private const float KeyStep = 68;

    private readonly Keycap[] m_Keys;

    public TutorialCard(Icon icon, string key, params string[] keys)
    {
        IsGlass = true;
        // Over the dashboard, where it doesn't hide the road.
        (Dock, Position, Size, Shown) = (Anchor.Bottom, new Vector2(-190, 286), new Vector2(840, 136), false);
        Sign = Add(new Image { Anchor = Anchor.Left, X = 84, Size = new Vector2(84), Icon = icon, Color = Palette.Orange });
        Add(new Label
        {
            Anchor = Anchor.Fill, Margin = new Edges(156, 16, 40 + keys.Length * KeyStep, 16), Wraps = true, FontSize = TextSize.Balance,
        }.Localized(key));
        m_Keys = [.. keys.Select((name, i) => Add(new Keycap
        {
            Anchor = Anchor.Right, X = -52 - (keys.Length - 1 - i) * KeyStep, Scale = new Vector2(1.5f), Text = name, Sign = PadSign.OnRoad(name),
        }))];
    }

    public Element Sign { get; }

    /// <summary>Keys that don't work yet are pale.</summary>
    public bool AreKeysLive { set => Array.ForEach(m_Keys, key => key.Alpha = value ? 1 : 0.3f); }
}
