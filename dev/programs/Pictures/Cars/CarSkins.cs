using Duneshift.Engine.Scenes;
using Duneshift.Game.Catalogues;

namespace Duneshift.Pictures;

/// <summary>Every skin on a car that may wear it.</summary>
public sealed class CarSkins : Picture
{
    public override int Width => 2560;

    public override int Height => 1440;

    public override void Play(Player player)
    {
        var park = new CarPark(player);
        var sheet = new ContactSheet(Scene.Current, 4, 4);
        var left = SkinManager.Instance.Skins!.ToList();
        foreach (var (car, place) in park.Park())
        {
            car.EnterGarageMode();
            // Begin with the skins that the fewest cars can have.
            var skin = left.Where(skin => skin.Filtered.Contains(car.Object.Name)).MinBy(skin => skin.Filtered.Count);
            if (skin != null) left.Remove(skin);
            car.SetBodySkin(skin);
            sheet.AddRound(place + new Vector3(0, 0.65f, 0), 8.4f, left.Count % 2 == 0 ? 142 : 40, 14, 19);
        }

        sheet.Hang();
        player.Wait(0.3f);
    }
}
