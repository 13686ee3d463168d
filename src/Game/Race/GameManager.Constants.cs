using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

public sealed partial class GameManager
{
    /// <summary>Where a race starts: distance d along the road is z = d + StartPosition.</summary>
    public const float StartPosition = -2000;

    public const float FirstStagePos = StartPosition;

    public const float StageLength = 1000;

    public const float StartCountdownSeconds = 3;

    /// <summary>The rest of the countdown when the camera enters the car.</summary>
    public const float EnterCarToSecondsStart = 2;

    public const float ComboDuration = 2.6f;

    public const float TrafficHeight = CarAI.HeightOnRoad;

    public const string Feature_DynamicDistance = "DynamicDistance";

    public const int LayerNetworkCar = Layers.NetworkCar;
    public const int LayerGround = Layers.Ground;
    public const int LayerSideBarrier = Layers.SideBarrier;
    public const int LayerUserCar = Layers.UserCar;
    public const int LayerCarAI = Layers.CarAI;
    public const int LayerNear = Layers.Near;
    public const int LayerFinishLine = Layers.FinishLine;
    public const int LayerAlphas = Layers.Alphas;
    public const int LayerPickupItem = Layers.PickupItem;
    public const int LayerObstacle = Layers.Obstacle;
}
