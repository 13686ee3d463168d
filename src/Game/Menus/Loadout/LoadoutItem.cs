using Duneshift.Engine.Interface;

namespace Duneshift.Game.Menus;

/// <summary>An emoji or chat text in the player's order, which can be hidden from the race.</summary>
public abstract class LoadoutItem : Element
{
    private const float GripWidth = 52;

    private protected LoadoutItem(ExpressionEquipment entry, Vector2 size)
    {
        (Entry, Size) = (entry, size);
        Children =
        [
            Grip = new LoadoutGrip
            {
                Dock = Anchor.Left, Size = new Vector2(GripWidth, size.Y),
                Moved = (right, down) => Moved?.Invoke(this, right, down),
            },
            HideButton = new HideButton
            {
                Dock = Anchor.Right, X = -8, Size = new Vector2(190, size.Y - 16), IsHidden = entry.Hidden,
                OnClick = OnHideUnhidePressed,
            },
        ];
    }

    /// <summary>Raised when the entry was hidden or shown again.</summary>
    public event Action? HiddenChanged;

    /// <summary>Raised when keys move the entry, with the steps to the right and down.</summary>
    public event Action<LoadoutItem, int, int>? Moved;

    internal ExpressionEquipment Entry { get; }

    public LoadoutGrip Grip { get; }

    public HideButton HideButton { get; }

    /// <summary>Whether it is being dragged.</summary>
    public bool IsLifted { get; set => Change(ref field, value); }

    /// <summary>The opacity; hidden entries are pale.</summary>
    protected float Strength => Entry.Hidden ? 0.3f : 1;

    protected override float Overhang => 50;

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        if (IsLifted) painter.Shadow(area);
        painter.Box(area, IsLifted ? Palette.Key : Palette.Chalk.WithAlpha(Entry.Hidden ? 0.035f : 0.075f), Measure.InnerRadius);
        if (IsLifted) painter.Frame(area, Palette.Orange, 3, Measure.InnerRadius);
        DrawContent(painter, area.Inset(new Edges(GripWidth + 4, 0, 204, 0)));
    }

    /// <summary>Draws the emoji or text between the handle and the button.</summary>
    protected abstract void DrawContent(Painter painter, in Area area);

    private void OnHideUnhidePressed()
    {
        HideButton.IsHidden = Entry.Hidden = !Entry.Hidden;
        SoundManager.Instance.PlayButtonClick();
        Touch();
        HiddenChanged?.Invoke();
    }
}
