using Duneshift.Engine.Controls;
using Duneshift.Game.Store;

namespace Duneshift.Pictures;

/// <summary>A video for fuel: while it plays, before it is skipped, and after its end.</summary>
public sealed class Video : GaragePicture
{
    protected override void Look(Player player)
    {
        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        player.Wait(2.6f);
        player.KeepView();
        player.Press(Key.Escape);
        player.Wait(0.2f);
        player.KeepView();
        player.Press(Key.Escape);
        player.Wait(2);
        player.KeepView();
        player.Wait(1.8f);
        player.KeepView();
    }
}
