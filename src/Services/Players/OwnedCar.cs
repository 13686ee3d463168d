using System.Text.Json.Nodes;
using Duneshift.Services.Functions;
using Duneshift.Services.Tables;

namespace Duneshift.Services.Players;

/// <summary>A car of the player's, with what was done to it.</summary>
internal sealed class OwnedCar
{
    private readonly Belongings m_Belongings;
    private readonly JsonObject m_Data;

    /// <param name="name">The request is refused when the player lacks this car.</param>
    public OwnedCar(Call call, string? name)
    {
        m_Belongings = call.Player.Belongings;
        if (!call.Tables.Cars.TryGetValue(name ?? "", out var model) || m_Belongings.DataOf(model.CarName) is not { } data)
            throw Refusal.BadRequest("NotOwned", $"The player has no \"{name}\"");
        (Model, m_Data) = (model, data);
    }

    public CarRow Model { get; }

    /// <summary>The paint's name.</summary>
    public string Color
    {
        get => m_Data["COLOR"]?.GetValue<string>() ?? Model.Color;
        set => Set("COLOR", value);
    }

    public string? Skin
    {
        get => m_Data["SKIN"]?.GetValue<string>();
        set => Set("SKIN", value);
    }

    public int LevelOf(Upgrade upgrade) => m_Data[KeyOf(upgrade)]?.GetValue<int>() ?? 0;

    public void SetLevel(Upgrade upgrade, int level) => Set(KeyOf(upgrade), level);

    private static string KeyOf(Upgrade upgrade) => upgrade switch
    {
        Upgrade.Speed => "UP_SPEED",
        Upgrade.Handling => "UP_HANDLING",
        Upgrade.Braking => "UP_BRAKE",
        Upgrade.Nitro => "UP_NITRO",
        _ => "UP_ACCELERATION",
    };

    private void Set(string key, JsonNode? value)
    {
        m_Data[key] = value;
        m_Belongings.SetData(Model.CarName, m_Data);
    }
}
