/*
 * Creates one car for each entry of the traffic repository, sets them in a row and shows one view
 * of each on a contact sheet.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;

namespace Duneshift.Pictures;

/// <summary>Every type of traffic, with brake lights and one indicator lit on the second paint of each kind.</summary>
public sealed class Traffic : Picture
{
    public override int Width => 2560;

    public override int Height => 1440;

    public override void Play(Player player)
    {
        // Needed only for its effect: it loads the scene with the ground, which Scene.Current then
        // returns.
        _ = new CarPark(player);
        var sheet = new ContactSheet(Scene.Current, 6, 6);
        var types = VehicleRepository.Instance.AiCarRepository;
        for (var i = 0; i < types.Count; i++)
        {
            var car = VehicleRepository.Instance.CrateAiCar(types[i])!;
            Scene.Current.Add(car.Object);
            // The row is centred on the nineteenth car: i = 18 stands at x = 0, i = 0 at -720.
            car.Position = new Vector3((i - 18) * 40, 0, 0);
            var isHeavy = car.Size > 4;
            sheet.AddRound(car.Position + new Vector3(0, isHeavy ? 1.5f : 0.7f, 0), isHeavy ? 17 : 9.5f, i % 3 == 1 ? 35 : 145, 9, 21);
        }

        sheet.Hang();
        player.Wait(0.3f);
    }
}
