namespace Duneshift.Game.Core.Races;

/// <summary>The layers, which decide what collides and what each camera sees.</summary>
public static class Layers
{
    public const int NetworkCar = 8;
    public const int Ground = 9;
    public const int SideBarrier = 10;
    public const int UserCar = 11;
    public const int CarAI = 12;

    /// <summary>The zone around a traffic car that the player leaves by overtaking it.</summary>
    public const int Near = 13;

    public const int FinishLine = 15;
    public const int DriverArms = 16;
    public const int Alphas = 17;
    public const int PickupItem = 18;
    public const int Obstacle = 19;
}
