namespace Duneshift.Pictures;

/// <summary>The moment after an overtake, with its points on their way.</summary>
public sealed class Overtake : RacePicture
{
    protected override void Drive(Player player)
    {
        player.Step("overtake");
        player.WaitUntil(() => Race.TotalOvertakes >= 2, 120);
        player.Wait(0.35f);
    }
}
