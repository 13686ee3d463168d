/*
 * Shows the whole catalogue of cars as tiles, with the number of owned cars and the worth of the
 * garage above. SetPlayerId empties the page and requests the profile, and SetProfile builds the
 * tiles once it arrives. The tiles serve as pictures: they can't be used or focused.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Typography;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;

namespace Duneshift.Game.Menus;

/// <summary>All cars, with those that the player owns highlighted.</summary>
public sealed class ProfileCarPanel : ProfileMainTabPanel
{
    private readonly Grid m_Cars;
    private readonly Label m_OwnedCarText;
    private readonly Label m_GarageValueText;

    public ProfileCarPanel() => Children =
    [
        m_OwnedCarText = new Label
        {
            Dock = Anchor.TopLeft, Position = new Vector2(56, -44), Size = new Vector2(700, 70), FontSize = 52,
            Weight = FontWeight.ExtraBold, Leans = true,
        },
        m_GarageValueText = new Label
        {
            Dock = Anchor.TopRight, Position = new Vector2(-136, -50), Size = new Vector2(660, 56), Weight = FontWeight.SemiBold, GroupsDigits = true,
            Color = Palette.Paper, Align = TextAlign.Right,
        },
        new ScrollView
        {
            Anchor = Anchor.Fill, Margin = new Edges(48, 140, 40, 40),
            Content = m_Cars = new Grid { Dock = Anchor.TopLeft, Columns = 4, Spacing = 18 },
        },
    ];

    public IEnumerable<ProfilePanelCar> Cars => m_Cars.Children.Cast<ProfilePanelCar>();

    public override void SetPlayerId(string playerId)
    {
        // Emptied before the request, so that the former player's cars aren't shown under the new
        // one while the answer is on its way.
        Empty();
        Request(playerId, SetProfile);
    }

    public void SetProfile(Profile profile)
    {
        // Tiles are added to what the grid holds, so a second profile without this would list the
        // cars twice.
        Empty();
        var cars = VehicleRepository.Instance.CarList;
        foreach (var car in cars)
        {
            var tile = m_Cars.Add(new ProfilePanelCar { Usable = false, TakesFocus = false });
            var (isOwned, picture) = (profile.ownedVehicles.Contains(car.CarName), car.CarIcon);
            // How others have painted theirs isn't known.
            if (isOwned && profile.id == OnlineServicePF.PlayFabId) CardPortraits.TryFind(car, out picture);
            tile.SetCar(car.CarName, picture);
            tile.ChangeOwned(isOwned);
        }

        // Counts over the catalogue and not over the profile's own list, so an owned car that the
        // catalogue lacks isn't counted. With 3 of 40 cars owned, the text is filled with 3 and
        // 40.
        m_OwnedCarText.Text = Localization.Localize("ID_OwnedCarsCount").Fill(cars.Count(car => profile.ownedVehicles.Contains(car.CarName)), cars.Count);
        var title = Localization.Localize("ID_GarageValue", GuiLocalize.CaseType.AllUpper);
        m_GarageValueText.Text = $"{title}  {ProfileRewards.WorthOf(profile)}";
    }

    private void Empty()
    {
        m_Cars.Clear();
        m_OwnedCarText.Text = m_GarageValueText.Text = "";
    }
}
