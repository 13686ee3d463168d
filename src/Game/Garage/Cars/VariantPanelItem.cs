using Duneshift.Engine;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Garage;

/// <summary>One of the two versions in which a car is sold.</summary>
public sealed class VariantPanelItem : Pressable
{
    private const float SelectedScale = 1.3f;
    private const float GrowSeconds = 0.2f;

    private CarRepoItem? m_CarRepoItem;
    private Tween? m_Growth;

    public VariantPanelItem() => Size = new Vector2(180, 100);

    /// <summary>Called with the version that the player wants to see; never with the present one.</summary>
    public required Action<CarRepoItem> Chosen { get; init; }

    private bool Selected { get; set => Change(ref field, value); }

    public void UpdatePanel(CarRepoItem entry)
    {
        m_CarRepoItem = entry;
        Touch();
        ChangeSelected(GarageManager.Instance?.CurrentCar?.Object.Name);
    }

    /// <summary>Marks it when it shows the car of that name.</summary>
    public void ChangeSelected(string? name)
    {
        if (m_CarRepoItem == null) return;
        Selected = m_CarRepoItem.CarName == name;
        m_Growth?.Kill();
        m_Growth = this.ScaleTo(Selected ? SelectedScale : 1, GrowSeconds).With(Ease.OutCubic);
    }

    protected override void OnUsed()
    {
        if (m_CarRepoItem is { } car && !Inventory.Instance.IsCarOwned(car.CarName)) Chosen(car);
    }

    protected override void OnDraw(Painter painter)
    {
        BeginPressed(painter);
        painter.Glass(painter.Area);
        if (m_CarRepoItem?.CarIcon is { } icon) painter.Picture(icon, painter.Area.Inset(8), Color.White, keepsAspect: true);
        var frame = IsFocused ? Palette.Chalk : Selected ? Palette.Orange : Color.Lerp(Palette.Steel, Palette.Paper, Hover);
        painter.Frame(painter.Area, frame, Selected || IsFocused ? 3 : 2);
        painter.EndTransform();
    }
}
