/*
 * Takes one picture per entry of m_Cars through CarPictures and sets them two by two on a page. It
 * waits for a GameManager first.
 */
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Race;
using Duneshift.Game.Vehicles;

namespace Duneshift.Pictures;

/// <summary>The pictures of cars that menus take while the game runs.</summary>
public sealed class CarPortraits : Picture
{
    private static readonly (string Car, string Color)[] m_Cars =
        [("Prius", "cyan"), ("Thornback", "mustard"), ("Sunspear", "tomato"), ("Noctule", "storm")];

    public override void Play(Player player)
    {
        player.WaitUntil(() => GameManager.Instance.Exists());
        var sheet = Page.Open();
        var eye = Vector3.Transform(new Vector3(0, 2, 6), Maths.Euler(0, 30, 0));
        // Cell i goes to column i % 2 and row i / 2, so the fourth car, i = 3, lands at x = 960
        // and y = -40 - 520 = -560.
        for (var i = 0; i < m_Cars.Length; i++)
            sheet.Add(new Image
            {
                Dock = Anchor.TopLeft, Position = new Vector2(i % 2 * 960, -40 - i / 2 * 520), Size = new Vector2(960, 480),
                Texture = CarPictures.TakePictureOfCar(m_Cars[i].Car, m_Cars[i].Color, "", eye, new Vector3(0, 0.5f, 0.5f)),
            });
        player.Wait(0.1f);
    }
}
