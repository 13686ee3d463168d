using Duneshift.Engine;
using Duneshift.Engine.Physics;

namespace Duneshift.Game.Race;

/// <summary>The last picture of a race: the car behind the finish line, under the result screens.</summary>
public sealed partial class GameManager
{
    /// <summary>From the car to the camera, which looks past it: the car stands where the results leave room.</summary>
    private static readonly Vector3 m_FinishViewOffset = new(-3.7f, 2.3f, 7.3f);

    private static readonly Vector3 m_FinishViewEuler = new(11.8f, 119, 0);
    private static readonly uint m_FinishViewLayers =
        CollisionLayers.Mask(0, LayerNetworkCar, LayerGround, LayerSideBarrier, LayerUserCar, LayerFinishLine, LayerAlphas);

    /// <summary>Begins the end that fits the race; returns the least seconds until the result screens.</summary>
    private float ShowFinish()
    {
        var isGoalReached = IsTutorial || (IsChallenge && MultiplayerWinner == EnWinner.User);
        if (!isGoalReached)
        {
            AdjustFinishView();
            return 0;
        }

        StartRoutine(FinishCutsceneAfterFinishLine(AdjustFinishView));
        return IsTutorial ? 0.5f : 4;
    }

    private void AdjustFinishView()
    {
        if (UserCar == null || Map == null || Cameras is not { Main: { } main, Start: { } start }) return;
        Cameras.ShowCrash(false);
        ClearRoad();
        if (UserCar.InGarageCar is { Active: false }) UserCar.EnableOutsideComponents();
        var lane = Math.Min(2, Map.Lanes.Count - 1);
        var z = FinishLine is { Active: true } ? FinishLine.Position.Z + 10 : UserCar.Position.Z;
        UserCar.Position = new Vector3(Map.Lanes[lane], 0, z);

        Cameras.Change(start, 0);
        start.Object.SetPlace(UserCar.Position + m_FinishViewOffset, Maths.Euler(m_FinishViewEuler));
        main.Layers = m_FinishViewLayers;
    }
}
