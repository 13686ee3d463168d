using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Maps;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Duels;

/// <summary>
/// How two games agree on one race before the countdown. If a wait takes too long, the match ends it as if the opponent had left.
/// </summary>
internal sealed class Agreement(GameManager race, Match match, Duel duel)
{
    private const float SecondsBeforeCountdown = 2;

    /// <summary>In seconds: a machine that is too slow to catch up starts anyway.</summary>
    private const float LongestPicture = 15;

    /// <inheritdoc cref="LongestPicture"/>
    private const float LongestStall = 3;

    public IEnumerator<Wait?> Reach(GameCar car, Map map)
    {
        yield return null;
        // The connection may have been lost while this game was loading.
        if (!match.IsPlayerConnected) race.FinishGame();
        else if (!match.IsOpponentConnected) duel.TakeLeave();
        if (race.IsOver) yield break;

        duel.ExpectOpponent();
        MultiplayerManager.SendVehicleScore(race.CarOverall);
        while (match.OpponentGameVersionFromIntro <= 0) yield return null;

        var told = match.Race;
        var startStage = (byte)0;
        if (match.IamLeader) startStage = DecideOnRoad(car, map);
        else
        {
            while (told.ReceivedTrafficList == null) yield return null;
            duel.Traffic.Receive(map, told.ReceivedTrafficList);
            if (told.RepositionFinish > 0) race.Course.MoveFinish(told.RepositionFinish);
        }

        race.ApplyQuality();
        if (GameManager.DelayedReady > 0) yield return Wait.Seconds(GameManager.DelayedReady);
        SayReady(startStage);
        if (match.IamLeader) DecideOnWeather();
        if (match.Bot != null) duel.Opponent.CreateFakeOpponent(car.Object.Scene!, match);
        while (!told.OpponentIsReady) yield return null;

        duel.ShowOpponent(car);
        if (!match.IamLeader)
        {
            race.ReorderStages(told.OpponentStartStage < race.Stages.Count ? told.OpponentStartStage : 0);
            // Both drivers wait under the same sky. The leader tells it right after its car, unless its road has no weather.
            while (told.OpponentWeather == null && told.OpponentBeforeCountdown == null) yield return null;
            if (told.OpponentWeather is { } weather) TakeWeather(weather);
        }

        foreach (var wait in AwaitPicture()) yield return wait;
        MultiplayerManager.SendBeforeCountdown(new BeforeCountdownModel
        {
            WaitSeconds = SecondsBeforeCountdown,
            ActivePowerUps = [.. OnlineServicePF.PowerUpsBuyViewModel.GetSelectedPowerUps()],
        });
        while (told.OpponentBeforeCountdown == null) yield return null;

        var last = told.OpponentBeforeCountdown;
        if (race.OpponentCar is { } opponent) opponent.SuperNitroActive = last.ActivePowerUps.Contains(PowerUpType.SuperNitro);
        // Frames that this game still has to catch up would make it start before the other one.
        var owed = MathF.Min((float)Clock.Owed, LongestStall);
        yield return Wait.RealSeconds((match.IamLeader ? SecondsBeforeCountdown : last.WaitSeconds) + owed);
        race.BeginCountdown();
    }

    /// <summary>
    /// Waits for the first picture with both cars, which takes a while. A game that reported ready before it would catch up that
    /// time during the countdown, and start before the other one.
    /// </summary>
    private static IEnumerable<Wait?> AwaitPicture()
    {
        var limit = Clock.Real + LongestPicture;
        while (!Clock.KeepsUp && Clock.Real < limit) yield return null;
        yield return null;
        while (!Clock.KeepsUp && Clock.Real < limit) yield return null;
    }

    /// <summary>The leader's choices: length, traffic and first stage. Returns the stage.</summary>
    private byte DecideOnRoad(GameCar car, Map map)
    {
        Log.Info("Master client");
        if (match.OpponentFeatures.Contains(GameManager.Feature_DynamicDistance))
        {
            race.Course.MoveFinish(GameManager.GetRaceDistance());
            MultiplayerManager.SendRepositionFinish(GameManager.GetRaceDistance());
        }

        var density = GameManager.GetCurrentRoom()?.TrafficDensity ?? TrafficDensity.Moderate;
        MultiplayerManager.SendTrafficInfo(duel.Traffic.Generate(map, car.Position.Z, density, match.OpponentFeatures));
        var stage = Chance.Range(0, race.Stages.Count);
        race.ReorderStages(stage);
        return (byte)stage;
    }

    private void DecideOnWeather()
    {
        if (race.Stages.Count == 0) return;
        TakeWeather(race.Stages[0].CalculateWeather(GameManager.Season));
        MultiplayerManager.SendWeather(race.Weather);
    }

    private void TakeWeather(Weather weather)
    {
        GameManager.UpdateWeatherByRoom(ref weather);
        race.Weather = weather;
    }

    private static void SayReady(byte startStage)
    {
        var car = Registry.CurrentCar;
        var looks = new Dictionary<string, string>();
        if (Inventory.Instance.GetCarSkin(car, out var skin)) looks[CustomizationKeys.Skin] = skin;
        looks[CustomizationKeys.Horn] = $"{OnlineServicePF.MyHornChoice}";
        MultiplayerManager.Ready(car, UpgradeManager.OwnedColor(car) ?? "white", looks, startStage);
    }
}
