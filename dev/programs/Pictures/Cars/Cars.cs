/*
 * Parks the catalogue's cars one at a time, adds two views of each to a contact sheet and hangs
 * the sheet at the end.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>Every car from two sides.</summary>
public sealed class Cars : Picture
{
    public override int Width => 2560;

    public override int Height => 1440;

    public override void Play(Player player)
    {
        var park = new CarPark(player);
        // With two views per car, the 36 cells are full after 18 cars.
        var sheet = new ContactSheet(Scene.Current, 6, 6);
        foreach (var (car, place) in park.Park())
        {
            car.EnterGarageMode();
            var middle = place + new Vector3(0, 0.62f, -0.05f);
            sheet.AddRound(middle, 9.4f, 145, 8, 19);
            sheet.AddRound(middle, 9.4f, 35, 11, 19);
        }

        sheet.Hang();
        player.Wait(0.3f);
    }
}
