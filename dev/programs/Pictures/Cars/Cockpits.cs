/*
 * Parks the catalogue's cars and adds one view per car to a contact sheet, taken from the car's
 * interior camera.
 */
using Duneshift.Engine.Scenes;

namespace Duneshift.Pictures;

/// <summary>What the driver of each car sees.</summary>
public sealed class Cockpits : Picture
{
    public override int Width => 2560;

    public override int Height => 1440;

    public override void Play(Player player)
    {
        var park = new CarPark(player);
        var sheet = new ContactSheet(Scene.Current, 4, 4);
        foreach (var (car, _) in park.Park())
        {
            car.EnableFirstPersonComponents();
            var eye = car.InterriorCamera!;
            // Position and rotation are handed over as values, so the view stays where the eye is
            // now.
            sheet.Add(eye.Position, eye.Rotation, 68);
        }

        sheet.Hang();
        player.Wait(0.3f);
    }
}
