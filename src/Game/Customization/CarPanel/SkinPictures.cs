using Duneshift.Contract;
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Customization;

/// <summary>
/// Takes pictures of the player's car in every skin, one per frame: in its own paint, or in a darker one if the skins could hardly be
/// seen on that.
/// </summary>
internal sealed class SkinPictures
{
    private const int Width = 320;
    private const int Height = 192;

    /// <summary>Of a paint on which white stripes show.</summary>
    private const float MostBrightness = 0.45f;

    /// <summary>For cars whose original paint is light, too.</summary>
    private const string DarkPaint = "graphite";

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
        if (PaintFor(skins[index].SkinInfo) is { } paint) m_Studio!.Car.SetBodyColorInfo(paint);
        m_Studio!.Car.SetBodySkin(skins[index].SkinInfo);
        m_Studio.Photograph(m_Pictures[index], () =>
        {
            skins[index].Portrait = m_Pictures[index];
            // Until their own are taken, the first one stands in for the others: a slow computer needs seconds.
            foreach (var waiting in skins) waiting.Portrait ??= m_Pictures[index];
            TakeNext(skins, index + 1);
        });
    }

    private ColorInfo? PaintFor(SkinInfo skin)
    {
        var car = m_Studio!.Car.Object.Name;
        var colors = ColorManager.Instance;
        var own = colors.GetColorInfo(UpgradeManager.OwnedColor(car));
        if (skin.Name == SkinVehicleRequest.NoSkin || IsDark(own)) return own;
        return colors.GetColorInfo(UpgradeManager.OriginalColor(car)) is { } original && IsDark(original) ? original : colors.GetColorInfo(DarkPaint);
    }

    private static bool IsDark(ColorInfo? paint) =>
        paint != null && Vector4.Dot(paint.MainColor.ToLight(), new Vector4(0.21f, 0.72f, 0.07f, 0)) < MostBrightness;
}
