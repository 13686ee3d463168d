using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Catalogues;

namespace Duneshift.Game.Menus;

/// <summary>
/// A car in a grid, bright if the player owns it. Where cars are chosen by their class, the class and a frame are shown too.
/// </summary>
public sealed class ProfilePanelCar : Pressable
{
    private static readonly Color m_Missing = new(65, 65, 65);

    private string m_Title = "";
    private Texture? m_Icon;
    private bool m_IsOwned;
    private bool m_IsSelected;
    private int m_Tier;
    private int m_Strength;

    public ProfilePanelCar() => Size = new Vector2(367, 178);

    public string CarName { get; private set; } = "";

    /// <param name="car">The car's name.</param>
    /// <param name="picture">Shown in place of the catalogue's picture.</param>
    public void SetCar(string car, Texture? picture = null)
    {
        CarName = car;
        if (VehicleRepository.Instance.GetCarInfo(car) is { } info) (m_Title, m_Icon) = (info.Title, picture ?? info.CarIcon ?? m_Icon);
        Touch();
    }

    public void ChangeOwned(bool isOwned) => Change(ref m_IsOwned, isOwned);

    public void ChangeSelected(bool isActive) => Change(ref m_IsSelected, isActive);

    public void SetTier(int tier) => Change(ref m_Tier, tier);

    /// <summary>Sets the car's strength that is shown, from 0 to 1.</summary>
    public void SetStrength(float strength) => Change(ref m_Strength, (int)MathF.Round(1000 * strength));

    protected override void OnDraw(Painter painter)
    {
        var area = painter.Area;
        painter.Box(area, Palette.Chalk.WithAlpha((m_IsOwned ? 0.075f : 0.03f) + (Usable ? 0.03f * Hover : 0)));
        if (m_Icon != null)
            painter.Picture(m_Icon, area.Inset(new Edges(50, 14, 50, 34)), m_IsOwned ? Color.White : m_Missing,
                keepsAspect: true);
        var name = new Area(18, area.Bottom - 42, area.Width - 70, 32);
        painter.Caption(name, m_Title, TextSize.Button, FontWeight.SemiBold, m_IsOwned ? Palette.Chalk : Palette.Ash,
            align: TextAlign.Left);
        if (!m_IsOwned) painter.Icon(Icons.Lock, new Vector2(area.Right - 30, area.Bottom - 26), 22, Palette.Ash);
        if (m_Strength > 0)
            painter.Caption(
                new Area(area.Right - 132, area.Bottom - 56, 114, 50), $"{m_Strength}", TextSize.MainButton, FontWeight.ExtraBold, Palette.Chalk,
                leans: true, align: TextAlign.Right);
        if (m_Tier > 0) TextPictures.DrawTierChip(painter, new Area(area.Right - 56, 14, 44, 34), m_Tier, TextSize.Label);
        if (m_IsSelected || IsFocused) painter.Frame(area, IsFocused ? Palette.Chalk : Palette.Orange, 4);
    }
}
