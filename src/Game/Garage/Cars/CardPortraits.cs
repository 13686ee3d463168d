using Duneshift.Engine.Drawing;
using Duneshift.Engine.Hosting;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>
/// Takes pictures of the player's painted cars for their cards, since the catalogue only has pictures with the original paint.
/// </summary>
internal sealed class CardPortraits
{
    /// <summary>At the end of the strip, so many cards are seen before the selected one.</summary>
    private const int CardsBefore = 5;

    /// <summary>Kept during races, so that the cards are complete as soon as the player is back.</summary>
    private static readonly Dictionary<string, (string Color, string Skin, Texture Picture)> m_Taken = [];

    private CarStudio? m_Studio;
    private int m_Card;

    static CardPortraits() => HostReset.Register(m_Taken.Clear);

    /// <summary>Continues with the cards around this one, which the player sees first.</summary>
    public void TurnTo(int card) => m_Card = Math.Max(0, card - CardsBefore);

    /// <summary>Updates one card a frame, so that many cars cost no more than a few.</summary>
    public void Update(IReadOnlyList<CarPanelItem> cards)
    {
        if (m_Studio != null || cards.Count == 0) return;
        m_Card = (m_Card + 1) % cards.Count;
        var card = cards[m_Card];
        if (Show(card)) return;
        if (card.CarRepoItem.Ready)
        {
            Take(card);
            return;
        }

        card.Portrait ??= card.CarRepoItem.CarIcon;
        // Downloaded cars are only loaded when they are needed.
        if (card.CarRepoItem.MissingBytes == 0) VehicleRepository.Instance.DownloadVehicle(card.CarRepoItem.CarName);
    }

    /// <summary>Shows one of the player's cars with its present look. False if that picture has yet to be taken.</summary>
    public static bool Show(CarPanelItem card)
    {
        if (card.IsFiller) return true;
        if (!TryFind(card.CarRepoItem, out var picture)) return false;
        card.Portrait = picture;
        return true;
    }

    /// <summary>Finds the picture of one of the player's cars with its present look. False if it has yet to be taken.</summary>
    public static bool TryFind(CarRepoItem car, out Texture? picture)
    {
        var (color, skin) = LookOf(car.CarName);
        picture = car.CarIcon;
        if (skin.Length == 0 && color == OnlineServicePF.GetCatalogItem(car.CarName)?.Color) return true;
        if (!m_Taken.TryGetValue(car.CarName, out var last) || last.Color != color || last.Skin != skin) return false;
        picture = last.Picture;
        return true;
    }

    private static (string Color, string Skin) LookOf(string car) =>
        (UpgradeManager.OwnedColor(car) ?? "", Inventory.Instance.GetCarSkin(car, out var skin) ? skin : "");

    private void Take(CarPanelItem card)
    {
        var car = card.CarRepoItem.CarName;
        if (CarStudio.OpenForCard(car) is not { } studio) return;
        m_Studio = studio;
        var (color, skin) = LookOf(car);
        UpgradeManager.ApplyOwnedCarUpgrades(studio.Car);
        var picture = new RenderTexture(320, 160, samples: 4);
        studio.Photograph(picture, () =>
        {
            m_Taken[car] = (color, skin, picture);
            Show(card);
            studio.Close();
            m_Studio = null;
        });
    }
}
