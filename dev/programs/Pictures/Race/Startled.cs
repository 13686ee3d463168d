using Duneshift.Game.Maps.Props;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Pictures;

/// <summary>Birds that sat on the rail fly up as the car comes.</summary>
public sealed class Startled : RacePicture
{
    private const int Moments = 6;

    public override int Width => 960;

    public override int Height => 540;

    public override int Columns => 3;

    protected override void Drive(Player player)
    {
        player.Step("startle birds");
        player.WaitUntil(() => Car.ForwardSpeedKmh > 100 && HaveRisen(), 90);
        // Remove the interface, which would cover the birds.
        IngameUI.Instance!.Destroy();
        for (var i = 0; i < Moments; i++)
        {
            player.Wait(0.3f);
            player.KeepView();
        }
    }

    private static bool HaveRisen() => Race.Stages
        .SelectMany(stage => stage.Object.GetAllBelow<PauseSplineWalker>())
        .Any(bird => bird.Walking is { Active: true } && bird.Object.Position.Z - Car.Position.Z is > 35 and < 70);
}
