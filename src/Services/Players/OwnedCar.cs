using Duneshift.Services.Functions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>A car of the player's, with what was done to it.</summary>
internal sealed class OwnedCar
{
    private readonly Belongings m_Belongings;
    private readonly ItemData m_Data;

    /// <param name="name">The request is refused when the player lacks this car.</param>
    public OwnedCar(Call call, string? name)
    {
        m_Belongings = call.Player.Belongings;
        if (!call.Tables.Cars.TryGetValue(name ?? "", out var model) || m_Belongings.DataOf(model.CarName) is not { } data)
            throw Refusal.BadRequest(RefusalReason.NotOwned, $"The player has no \"{name}\"");
        (Model, m_Data) = (model, data);
    }

    public CarRow Model { get; }

    /// <summary>The paint's name.</summary>
    public string Color
    {
        get => m_Data.COLOR ?? Model.Color;
        set
        {
            m_Data.COLOR = value;
            Save();
        }
    }

    public string Skin
    {
        get => m_Data.SKIN ?? SkinVehicleRequest.NoSkin;
        set
        {
            m_Data.SKIN = value;
            Save();
        }
    }

    public int LevelOf(Upgrade upgrade) => upgrade switch
    {
        Upgrade.Speed => m_Data.UP_SPEED,
        Upgrade.Handling => m_Data.UP_HANDLING,
        Upgrade.Braking => m_Data.UP_BRAKE,
        Upgrade.Nitro => m_Data.UP_NITRO,
        _ => m_Data.UP_ACCELERATION,
    } ?? 0;

    public void SetLevel(Upgrade upgrade, int level)
    {
        switch (upgrade)
        {
            case Upgrade.Speed:
                m_Data.UP_SPEED = level;
                break;
            case Upgrade.Handling:
                m_Data.UP_HANDLING = level;
                break;
            case Upgrade.Braking:
                m_Data.UP_BRAKE = level;
                break;
            case Upgrade.Nitro:
                m_Data.UP_NITRO = level;
                break;
            default:
                m_Data.UP_ACCELERATION = level;
                break;
        }

        Save();
    }

    private void Save() => m_Belongings.SetData(Model.CarName, m_Data);
}
