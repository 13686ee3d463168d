using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>Takes pictures of the player's car in every skin and its own paint, one per frame.</summary>
internal sealed class SkinPictures
{
    private const int Width = 320;
    private const int Height = 192;

    /// <summary>The camera's place for a car whose front is a metre from its middle.</summary>
    private static readonly Vector3 m_Eye = Vector3.Transform(new Vector3(0, 0.95f, 3.1f), Maths.Euler(0, 50, 0));
    private static readonly Vector3 m_Aim = new(0, 0.3f, 0);

    private readonly List<RenderTexture> m_Pictures = [];
    private CarStudio? m_Studio;
    private (GameCar Car, Color Paint)? m_Shown;

    public void Show(GameCar car, IReadOnlyList<SkinItem> skins)
    {
        if (m_Shown == (car, car.GetBodyColor())) return;
        Stop();
        foreach (var skin in skins) skin.Portrait = null;
        m_Studio = CarStudio.Open(car.Object.Name, m_Eye * car.FrontOffset, m_Aim * car.FrontOffset);
        if (m_Studio == null) return;
        UpgradeManager.ApplyOwnedCarUpgrades(m_Studio.Car);
        m_Shown = (car, car.GetBodyColor());
        TakeNext(skins, 0);
    }

    /// <summary>Stops taking pictures. The missing ones are taken the next time.</summary>
    public void Stop()
    {
        if (m_Studio == null) return;
        m_Studio.Close();
        (m_Studio, m_Shown) = (null, null);
    }

    private void TakeNext(IReadOnlyList<SkinItem> skins, int index)
    {
        if (index == skins.Count)
        {
            m_Studio!.Close();
            m_Studio = null;
            return;
        }

        if (index == m_Pictures.Count) m_Pictures.Add(new RenderTexture(Width, Height, samples: 4));
        m_Studio!.Car.SetBodySkin(skins[index].SkinInfo);
        m_Studio.Photograph(m_Pictures[index], () =>
        {
            skins[index].Portrait = m_Pictures[index];
            // Until their own are taken, the first one stands in for the others: a slow computer needs seconds.
            foreach (var waiting in skins) waiting.Portrait ??= m_Pictures[index];
            TakeNext(skins, index + 1);
        });
    }
}
