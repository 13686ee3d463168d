using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>The base of the carousels before a race: the row of cards, its title, and a line about the chosen one.</summary>
public abstract class SelectionPanel : Element
{
    /// <summary>On screens lower than this, title, chosen card and line need smaller gaps.</summary>
    private const float LowHeight = 1060;

    /// <summary>The room for the keys and the main button, which are beside the line on low screens.</summary>
    private const float BesideLine = 1190;

    /// <summary>The least distance from the middle of the title to the chosen card.</summary>
    private const float TitleGap = 42;

    /// <param name="titleKey">The text of the title.</param>
    /// <param name="confirmKey">That of the main button, which opens the next screen.</param>
    /// <param name="row">The cards.</param>
    protected SelectionPanel(string titleKey, string confirmKey, CardRow row)
    {
        (Anchor, Shown) = (Anchor.Fill, false);
        Row = row;
        (row.Size, row.Anchor) = (new Vector2(0, 620), Anchor.AlongMiddle);
        row.Chosen += OnChosen;
        row.Confirmed += () => Confirmed?.Invoke();
        Children =
        [
            new Image { Anchor = Anchor.Fill, Color = Palette.Panel.WithAlpha(0.95f), CatchesPointers = true },
            row,
            Title = new Label
            {
                Size = new Vector2(1100, 80), FontSize = 56, Weight = FontWeight.ExtraBold, Leans = true, Align = TextAlign.Center,
            }
                .Localized(titleKey, GuiLocalize.CaseType.AllUpper),
            InfoPanelText = new Label
            {
                Anchor = Anchor.Bottom, Size = new Vector2(1100, 90), Wraps = true, Align = TextAlign.Center, Weight = FontWeight.SemiBold,
            },
            new KeyHints(confirmKey) { Dock = Anchor.BottomLeft, Position = new Vector2(64, 58) },
        ];
    }

    /// <summary>Raised when the player confirms the choice.</summary>
    public event Action? Confirmed;

    /// <summary>Raised when a card was chosen, even the same one again.</summary>
    public event Action? SelectionChanged;

    public CardRow Row { get; }

    public Label Title { get; }

    public Label InfoPanelText { get; }

    /// <summary>Distance of the line from the bottom of the widest screens.</summary>
    protected abstract float InfoHeight { get; }

    /// <summary>Reads the cards' pictures while the bars still make room for the panel.</summary>
    public void ReadAhead() => Painter.ReadAhead(Row.Cards.OfType<SelectionCard>().Select(card => card.FirstPicture));

    /// <summary>Updates the titles of the cards, and which of them the player's level has opened.</summary>
    protected abstract void Refresh();

    protected abstract void OnChosen(int place);

    protected void Open(int place)
    {
        Shown = true;
        Row.Select(place, animated: false);
        Row.ShowCard(place, atOnce: true);
    }

    protected void RaiseSelectionChanged() => SelectionChanged?.Invoke();

    protected override void OnEnabled() => OnlineServicePF.UserXpUpdated += OnXpUpdated;

    protected override void OnDisabled() => OnlineServicePF.UserXpUpdated -= OnXpUpdated;

    protected override void OnArrange()
    {
        var (isLow, squareness) = (Height < LowHeight, AspectRatioHandler.SquarenessOf(Width / Height));
        Title.Y = 318 + 120 * squareness;
        InfoPanelText.Y = InfoHeight + (isLow ? 0 : 200 * squareness);
        InfoPanelText.Size = InfoPanelText.Size with { X = isLow ? MathF.Min(1100, Width - BesideLine) : 1100 };
        InfoPanelText.FontSize = isLow ? TextSize.Button : TextSize.Row;
        Row.Y = isLow ? 17 : 36;
        Row.Scale = new Vector2(MathF.Min(1, MathF.Min((Height - 290) / 600, (Title.Y - Row.Y - TitleGap) / 300)));
    }

    /// <summary>The result of a race may come late, and the settings open another account over this panel.</summary>
    private void OnXpUpdated()
    {
        Refresh();
        // While it fades out, the button belongs to the next screen.
        if (Reachable) RaiseSelectionChanged();
    }
}
