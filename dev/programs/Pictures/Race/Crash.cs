namespace Duneshift.Pictures;

/// <summary>A heavy crash: the last moment from the driver's view, and the camera after it.</summary>
public sealed class Crash : RacePicture
{
    protected override void Drive(Player player)
    {
        player.Wait(8);
        LetGo();
        player.Step("crash");
        for (var i = 0; i < 3600 && Race.CrashCount == 0; i++)
        {
            Car.TakeInputThrottle();
            player.Wait(0.01f);
        }

        player.Wait(0.1f);
        player.KeepView();
        player.Wait(0.4f);
        player.KeepView();
    }
}
