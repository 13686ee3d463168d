namespace Duneshift.Pictures;

/// <summary>The dealer's hall with a car on the turntable, towards the slats and towards the windows.</summary>
public sealed class DealerHall : Picture
{
    public override void Play(Player player)
    {
        var room = new Showroom(player, "dealer", "Dealer");
        var stand = room.Room.Find("Stand")!;
        room.Park("Noctule", stand);
        room.Orbit(stand, -40);
        player.KeepRestingView();
        room.Orbit(stand, 200, 20);
        player.KeepView();
    }
}
