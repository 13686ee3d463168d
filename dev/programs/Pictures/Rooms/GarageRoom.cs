using Duneshift.Engine.Drawing;

namespace Duneshift.Pictures;

/// <summary>The player's room with five cars: as the game shows it first, whole, towards the windows, and at the lowest quality.</summary>
public sealed class GarageRoom : Picture
{
    private static readonly string[] m_Cars = ["Stillwater", "Thornback", "Emberjack", "Noctule", "Sunspear"];

    public override void Play(Player player)
    {
        var room = new Showroom(player, "garage", "Garage");
        for (var i = 0; i < m_Cars.Length; i++) room.Park(m_Cars[i], room.Room.Find($"Slot{i}")!);
        var slot = room.Room.Find("Slot0")!;
        room.AddDriver(room.Room.Find("Driver")!);
        room.Orbit(slot, -40);
        player.KeepRestingView();
        room.Look(new Vector3(9.6f, 2, -7.2f), new Vector3(-1.8f, 0.75f, 2.6f), 56);
        player.KeepRestingView();
        room.Orbit(slot, 200, 20);
        player.KeepView();
        PictureQuality.Level = PictureQuality.Lowest;
        room.Orbit(slot, -40);
        player.KeepView();
    }
}
