using Duneshift.Engine.Scenes;
using Hands = Duneshift.Game.Vehicles.Driver.Hands;

namespace Duneshift.Pictures;

/// <summary>The gestures of the driver's arms, one per row: bracing, cheering, swearing and pressing the nitro button.</summary>
public sealed class Gestures : RacePicture
{
    public override int Width => 960;

    public override int Height => 540;

    public override int Columns => 4;

    protected override void Drive(Player player)
    {
        var driver = Scene.Current.GetFirst<CarefulDriver>()!;
        Action<Hands>[] gestures =
        [
            hands => hands.AnimateCrash(), hands => hands.AnimateWin(), hands => hands.AnimateLose(force: true),
            _ => driver.UsesNitro = true,
        ];
        for (var gear = 0; gear < gestures.Length; gear++)
        {
            player.Wait(3);
            Car.SetCustomization(gear, gear);
            gestures[gear](Car.Hands!);
            for (var moment = 0; moment < Columns; moment++)
            {
                player.Wait(0.2f);
                player.KeepView();
            }
        }
    }
}
