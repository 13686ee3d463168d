/*
 * Shows a horn with its name, a preview to play it and a button to select it. The row doesn't
 * handle the selection: its owner listens to SelectButton and calls ChangeSelected on the rows.
 * UpdatePanel looks the horn up again by its id, so it can be called repeatedly.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Customization;
using Duneshift.Game.Store;

namespace Duneshift.Game.Menus;

/// <summary>A horn that the player owns.</summary>
public sealed class HornProfileItem : Element
{
    private readonly ExpressionsEquipmentViewModel.IdWithName m_HornItem;
    private bool m_IsSelected;

    public HornProfileItem(ExpressionsEquipmentViewModel.IdWithName hornItem)
    {
        (m_HornItem, Size) = (hornItem, new Vector2(756, 176));
        Children =
        [
            new Label
            {
                Dock = Anchor.TopLeft, Position = new Vector2(122, -22), Size = new Vector2(410, 44), FontSize = 32,
                Weight = FontWeight.SemiBold,
            }
                .Localized(hornItem.Name),
            PlayButton = new HornPreview
            {
                Dock = Anchor.BottomLeft, Position = new Vector2(24, 20), Size = new Vector2(486, 84),
            },
            SelectButton = new Button
            {
                Dock = Anchor.Right, X = -24, Size = new Vector2(190, 68),
            }.Localized("ID_Select", GuiLocalize.CaseType.AllUpper),
        ];
        // Has to follow the assignment of Children, which creates PlayButton, and that of
        // m_HornItem, from which GetId reads.
        UpdatePanel();
    }

    public int GetId => m_HornItem.Id;

    public HornPreview PlayButton { get; }

    public Pressable SelectButton { get; }

    /// <summary>Updates the sound, since the horn may have been downloaded meanwhile.</summary>
    public void UpdatePanel() => PlayButton.Horn = HornRepository.Instance.GetHornInfo(GetId);

    /// <summary>
    /// Hiding the button makes room for the "selected" caption, which OnDraw paints in the same
    /// place.
    /// </summary>
    public void ChangeSelected(bool isSelected)
    {
        Change(ref m_IsSelected, isSelected);
        SelectButton.Shown = !isSelected;
    }

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha(m_IsSelected ? 0.1f : 0.06f));
        if (!m_IsSelected) return;
        painter.Frame(area, Palette.Orange, 4);
        // This is the rectangle of SelectButton: 24 from the right edge plus 190 of width gives
        // 214, and half of its height of 68 gives 34.
        painter.Caption(
            new Area(area.Right - 214, area.Center.Y - 34, 190, 68),
            Localization.Localize("ID_Selected", GuiLocalize.CaseType.AllUpper),
            TextSize.Button, FontWeight.Bold, Palette.Green, Icons.Check);
    }
}
