using Duneshift.Engine.Drawing;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>
/// Takes pictures of the player's painted cars for their cards, since the catalogue only has pictures with the original paint.
/// </summary>
internal sealed class CardPortraits
{
    private readonly Dictionary<string, (string Color, string Skin, Texture Picture)> m_Taken = [];
    private CarStudio? m_Studio;
    private int m_Card;

    /// <summary>Updates one card a frame, so that many cars cost no more than a few.</summary>
    public void Update(IReadOnlyList<CarPanelItem> cards)
    {
        if (m_Studio != null || cards.Count == 0) return;
        m_Card = (m_Card + 1) % cards.Count;
        var card = cards[m_Card];
        if (card.IsFiller || !card.CarRepoItem.Ready) return;
        var car = card.CarRepoItem.CarName;
        var color = UpgradeManager.OwnedColor(car) ?? "";
        var skin = Inventory.Instance.GetCarSkin(car, out var owned) ? owned : "";
        if (skin.Length == 0 && color == OnlineServicePF.GetCatalogItem(car)?.Color) card.Portrait = null;
        else if (m_Taken.TryGetValue(car, out var last) && last.Color == color && last.Skin == skin) card.Portrait = last.Picture;
        else Take(car, color, skin);
    }

    private void Take(string car, string color, string skin)
    {
        if (CarStudio.OpenForCard(car) is not { } studio) return;
        m_Studio = studio;
        UpgradeManager.ApplyOwnedCarUpgrades(studio.Car);
        var picture = new RenderTexture(320, 160, samples: 4);
        studio.Photograph(picture, () =>
        {
            m_Taken[car] = (color, skin, picture);
            studio.Close();
            m_Studio = null;
        });
    }
}
