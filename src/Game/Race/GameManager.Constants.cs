namespace Duneshift.Game.Race;

public sealed partial class GameManager
{
    /// <summary>Where a race starts: distance d along the road is z = d + StartPosition.</summary>
    public const float StartPosition = -2000;

    public const float FirstStagePos = StartPosition;

    public const float StageLength = 1000;

    public const float StartCountdownSeconds = 3;

    /// <summary>What is left of the countdown when the camera dives into the car.</summary>
    public const float EnterCarToSecondsStart = 2;

    public const float ComboDuration = 2.6f;

    /// <summary>At which the tyres of traffic just touch the road.</summary>
    public const float TrafficHeight = 0.007767067f;

    public const string Feature_DynamicDistance = "DynamicDistance";

    public const int LayerNetworkCar = 8;
    public const int LayerGround = 9;
    public const int LayerSideBarrier = 10;
    public const int LayerUserCar = 11;
    public const int LayerCarAI = 12;

    /// <summary>The zone around a traffic car that the player leaves by overtaking it.</summary>
    public const int LayerNear = 13;

    public const int LayerFinishLine = 15;
    public const int LayerDriverArms = 16;
    public const int LayerAlphas = 17;
    public const int LayerPickupItem = 18;
    public const int LayerObstacle = 19;
}
