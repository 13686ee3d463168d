/*
 * Shows the worth of a garage in large digits above a fixed text that explains it.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Menus;

/// <summary>Explains the value of a garage.</summary>
public sealed class ProfileGarageValuePopUp : Popup
{
    private readonly Label m_Value;

    public ProfileGarageValuePopUp() : base(Window(640, 430)) => Fill(
        CreateTitle("ID_GarageValue"), CreateCloseButton(),
        m_Value = new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(42, -126), Size = new Vector2(556, 100), FontSize = 84,
            Weight = FontWeight.ExtraBold, Leans = true, GroupsDigits = true,
        },
        new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(42, -252), Size = new Vector2(556, 140), Wraps = true, AlignDown = 0,
            Color = Palette.Paper,
        }.Localized("ID_GarageValueTooltip"));

    /// <summary>
    /// Call this before the window opens, since the window doesn't ask for the profile itself. The
    /// amount comes from the same method as on the page of cars, so both agree for the same
    /// profile.
    /// </summary>
    public void InitPanel(Profile profile) => m_Value.Text = ProfileRewards.WorthOf(profile);
}
