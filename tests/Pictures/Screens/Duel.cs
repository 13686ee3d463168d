namespace Duneshift.Pictures;

/// <summary>Both cars on the road.</summary>
public sealed class Duel : DuelRace
{
    protected override void Race(Player player)
    {
        Drive(player, 9);
        player.Draw(3);
    }
}
