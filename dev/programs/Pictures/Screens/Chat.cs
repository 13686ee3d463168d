namespace Duneshift.Pictures;

/// <summary>The quick chat over the road, and what the opponent says.</summary>
public sealed class Chat : DuelRace
{
    protected override void Race(Player player)
    {
        Drive(player, 6);
        Screen.ChatPanel.OnChatPressed();
        player.Wait(0.5f);
        player.Draw(3);
    }
}
