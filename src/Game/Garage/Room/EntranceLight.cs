using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Parts;

namespace Duneshift.Game.Garage;

/// <summary>Darkens the player's room around a new car, of which only the lamps are seen then, and switches the light on again.</summary>
internal sealed class EntranceLight
{
    private const float Dark = 0.05f;

    /// <summary>How much brighter the car's lamps are than in the lit room.</summary>
    private const float Glare = 500;

    private readonly RoomLight? m_Room;
    private readonly Surroundings m_Usual;
    private readonly CarG6Behaviour? m_Lamps;

    public EntranceLight(UserGarage room, GameCar car)
    {
        (m_Room, m_Lamps) = (room.Object.GetBelow<RoomLight>(), car.Get<CarG6Behaviour>());
        m_Usual = m_Room?.Air ?? new Surroundings();
        m_Room?.Air = m_Usual.Copy();
    }

    /// <param name="light">The room's light, from 0 for dark to 1 for the usual; more dazzles.</param>
    /// <param name="lamps">That of the car's lamps, from 0 for the usual to 1.</param>
    public void Set(float light, float lamps)
    {
        if (m_Room.Exists()) m_Room.Air.Exposure = m_Usual.Exposure * Maths.Lerp(Dark, 1, light);
        if (m_Lamps.Exists()) m_Lamps.Glare = Maths.Lerp(1, Glare, lamps);
    }

    public void End()
    {
        Set(light: 1, lamps: 0);
        if (m_Room.Exists()) m_Room.Air = m_Usual;
    }
}
