namespace Duneshift.Pictures;

/// <summary>An opponent is being looked for.</summary>
public sealed class Search : DuelPicture
{
    protected override void Show(Player player)
    {
        EnterRoom(player);
        player.Wait(2.6f);
        player.Draw(3);
    }
}
