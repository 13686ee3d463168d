using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Maps;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Online;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>
/// How two games agree on one race before the countdown. The match ends every wait that takes too long, as if the opponent had
/// left.
/// </summary>
public sealed partial class GameManager
{
    private const float SecondsBeforeCountdown = 2;

    private IEnumerator<Wait?> AgreeOnRace(GameCar car, Map map)
    {
        yield return null;
        MultiplayerManager.RepeatGoodbyes();
        if (IsOver) yield break;
        OpponentCarPositionDefined?.Invoke(OpponentInitialPosition);
        MultiplayerManager.SendVehicleScore(CarOverall);
        while (MultiplayerManager.OpponentGameVersionFromIntro <= 0) yield return null;

        var startStage = (byte)0;
        if (MultiplayerManager.IamLeader) startStage = DecideOnRoad(car, map);
        else
        {
            while (MultiplayerManager.ReceivedTrafficList == null) yield return null;
            m_SharedTraffic.Receive(map, MultiplayerManager.ReceivedTrafficList);
            if (MultiplayerManager.RepositionFinish > 0) Course.MoveFinish(MultiplayerManager.RepositionFinish);
        }

        if (DelayedReady > 0) yield return Wait.Seconds(DelayedReady);
        SayReady(startStage);
        if (MultiplayerManager.IamLeader) DecideOnWeather();
        if (MultiplayerManager.CreateFakeOpponent) m_Opponent.CreateFakeOpponent(Object.Scene!, OpponentInitialPosition);
        while (!MultiplayerManager.OpponentIsReady) yield return null;

        ShowOpponent(car);
        if (!MultiplayerManager.IamLeader) ReorderStages(MultiplayerManager.OpponentStartStage % Math.Max(1, Stages.Count));
        MultiplayerManager.SendBeforeCountdown(new BeforeCountdownModel
        {
            WaitSeconds = SecondsBeforeCountdown,
            ActivePowerUps = [.. OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps()],
        });
        while (MultiplayerManager.OpponentBeforeCountdown == null) yield return null;

        var last = MultiplayerManager.OpponentBeforeCountdown;
        if (OpponentCar is { } opponent) opponent.SuperNitroActive = last.ActivePowerUps.Contains(PowerUpType.SuperNitro);
        // It came before, maybe while this game was still loading.
        if (MultiplayerManager.OpponentWeather is { } weather) OnWeatherReceived(weather);
        yield return Wait.RealSeconds(MultiplayerManager.IamLeader ? SecondsBeforeCountdown : last.WaitSeconds);
        StartRoutine(Start(withCountdown: true));
    }

    /// <summary>The leader's part: length, traffic and first stage. Answers the stage.</summary>
    private byte DecideOnRoad(GameCar car, Map map)
    {
        Log.Info("Master client");
        if (MultiplayerManager.OpponentFeatures.Contains(Feature_DynamicDistance))
        {
            Course.MoveFinish(GetRaceDistance());
            MultiplayerManager.SendRepositionFinish(GetRaceDistance());
        }

        var density = GetCurrentRoom()?.TrafficDensity ?? TrafficDensity.Moderate;
        MultiplayerManager.SendTrafficInfo(
            m_SharedTraffic.Generate(map, car.Position.Z, density, MultiplayerManager.OpponentTrafficPacks));
        var stage = Chance.Range(0, Stages.Count);
        ReorderStages(stage);
        return (byte)stage;
    }

    private void DecideOnWeather()
    {
        if (Stages.Count == 0) return;
        var weather = Stages[0].CalculateWeather(Season);
        UpdateWeatherByRoom(ref weather);
        Weather = weather;
        MultiplayerManager.SendWeather((int)weather);
    }

    private static void SayReady(byte startStage)
    {
        var car = Registry.CurrentCar;
        var looks = new Dictionary<string, string> { ["h"] = $"{OnlineServicePF.MyHornChoice}" };
        if (Inventory.Instance.GetCarSkin(car, out var skin)) looks["s"] = skin;
        MultiplayerManager.Ready(car, UpgradeManager.OwnedColor(car) ?? "white", looks, startStage);
    }

    private void ShowOpponent(GameCar car)
    {
        if (!m_Opponent.CreateNetworkOpponent(Object.Scene!, car) || OpponentCar is not { } opponent) return;
        OpponentCarCreated?.Invoke();
        var driver = m_StartGrid.PlaceDriver(
            Object.Scene!, opponent.Object.Position, opponent.RightOffset, opponent.FrontOffset, car.Position);
        if (driver != null) StartGrid.Dress(driver, MultiplayerManager.Opponent?.Profile);
    }
}
