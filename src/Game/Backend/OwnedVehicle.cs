namespace Duneshift.Game.Backend;

/// <summary>One of the player's cars, with its paint, skin and upgrades.</summary>
public sealed class OwnedVehicle(string name)
{
    public string Name = name;

    public string? Color;

    public string? Skin;

    public int LevelSpeed;

    public int LevelBrake;

    public int LevelHandling;

    public int LevelNitro;

    public int LevelAcceleration;

    /// <summary>All levels, in the order of <see cref="Upgrade"/>.</summary>
    internal int[] Levels
    {
        get => Array.ConvertAll(Enum.GetValues<Upgrade>(), LevelOf);
        init
        {
            if (value is [var speed, var handling, var brake, var nitro, var acceleration])
                (LevelSpeed, LevelHandling, LevelBrake, LevelNitro, LevelAcceleration) = (speed, handling, brake, nitro, acceleration);
        }
    }

    internal int LevelOf(Upgrade upgrade) => upgrade switch
    {
        Upgrade.Speed => LevelSpeed,
        Upgrade.Handling => LevelHandling,
        Upgrade.Braking => LevelBrake,
        Upgrade.Nitro => LevelNitro,
        _ => LevelAcceleration,
    };
}
