using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race.Duels;

/// <summary>
/// Drives a bot's car. How often it aims for traffic makes it a strong or a weak driver. It gives its commands just before
/// the drivetrain takes them.
/// </summary>
[Order(15)]
public sealed class OpponentAI : Component, IBotDriver
{
    /// <summary>The bot uses nitro above this value.</summary>
    private const float NitroPThreshold = 2;

    private const float ForwardControlP = 50;
    private const float ForwardControlD = 20;
    private const float SidewaysControlP = 2.9f;
    private const float SidewaysControlD = 0.12f;
    private const float SpeedAfterCrashKmh = 20;
    private const float SecondsBetweenSlowDowns = 3;

    /// <summary>In km/h. The bot doesn't wait for a player who is slower than this, and so hardly races.</summary>
    private const float LeastPursuitKmh = 65;

    /// <summary>In m/s: at the speed of a driver on a free road.</summary>
    private const float SpeedWhilePaused = 27.777779f;

    private VehicleControl? _vehicleControl;
    private SubLanes? _subLanes;
    private Recovery? m_Recovery;
    private BotSetting _botSetting = new();
    private float _decideToCrashChance;
    private bool _tryingToCrash;
    private double _lastCrash;
    private double _nextDecideToCrashCheck;

    /// <summary>The name of the tuning that the bot drives by.</summary>
    public string BotSettingName { get; private set; } = "";

    public bool CrashedThisFrame { get; private set; }

    public int LastCrashedCarAIInstanceID { get; private set; }

    public bool LeftTheGame { get; private set; }

    public void SetSkill(OpponentData opponentData)
    {
        _botSetting = Config.Instance.GetBotRemoteParams().GetBotSetting(opponentData.BType, opponentData.BIndex);
        BotSettingName = _botSetting.Name;
    }

    /// <summary>Moves the bot by the distance that it would have driven while the player's game was paused.</summary>
    public void OnGameUnpaused(double pauseDuration)
    {
        Object.Position += new Vector3(0, 0, (float)pauseDuration * SpeedWhilePaused);
        LeftTheGame = GameManager.Instance?.FinishLine is { } line && Object.Position.Z >= line.Position.Z;
    }

    protected override void OnStarted()
    {
        _vehicleControl = Get<VehicleControl>();
        if (GameManager.Instance is not { Map: { } map } race || _vehicleControl is not { Body: { } body }) return;
        _subLanes = new SubLanes(map, body.LocalScale);
        if (Get<GameCar>()?.Collider is { } box) m_Recovery = new Recovery(_vehicleControl, map, box.Size);
        race.AppUnpaused += OnGameUnpaused;
    }

    protected override void OnPhysicsStep()
    {
        if (GameManager.Instance is not { RaceState: EnRaceState.Running } race || _vehicleControl is not { } car || _subLanes is not { } lanes)
            return;
        HandleCrash(car, lanes);
        _decideToCrashChance = UpdateDecideToCrashChance(race);
        if (Clock.Now > _nextDecideToCrashCheck) DecideToCrash();
        lanes.Look(car);
        Control(car, lanes);
        if (Clock.Now - _lastCrash <= SecondsBetweenSlowDowns) m_Recovery?.Step();
    }

    private void HandleCrash(VehicleControl car, SubLanes lanes)
    {
        var hit = lanes.FindHitCar(car, isClose: _tryingToCrash);
        CrashedThisFrame = hit != null;
        if (hit == null) return;
        LastCrashedCarAIInstanceID = hit.InstanceId;
        (_nextDecideToCrashCheck, _tryingToCrash) = (0, false);
        if (Clock.Now - _lastCrash <= SecondsBetweenSlowDowns) return;
        car.ForceSpeedTo(car.Position.X, car.Position.Z, SpeedAfterCrashKmh);
        _lastCrash = Clock.Now;
    }

    /// <summary>A leader makes more mistakes than somebody who has to catch up.</summary>
    private float UpdateDecideToCrashChance(GameManager race)
    {
        if (race.UserCar is { ForwardSpeedKmh: < LeastPursuitKmh }) return 0;
        var own = Object.Position.Z;
        if (race.FinishLine is { } line && own > line.Position.Z - _botSetting.CloseToFinishDistance)
            return _botSetting.CrashChanceWhenCloseToFinish;
        var lead = own - (race.UserCar?.Position.Z ?? own);
        if (lead > _botSetting.WindowMax) return _botSetting.CrashChanceAhead;
        return lead > _botSetting.WindowMin ? _botSetting.CrashChanceNear : _botSetting.CrashChanceBehind;
    }

    /// <summary>Once it aims for traffic, it does so until it hits something.</summary>
    private void DecideToCrash()
    {
        _tryingToCrash = Chance.Value < _decideToCrashChance;
        var period = Maths.Lerp(_botSetting.DecideToCrashPeriodMin, _botSetting.DecideToCrashPeriodMax, Chance.Value);
        _nextDecideToCrashCheck = _tryingToCrash ? double.PositiveInfinity : Clock.Now + period;
    }

    private void Control(VehicleControl car, SubLanes lanes)
    {
        var current = lanes.GetMyCurrentLane(car.Position.X);
        var target = _tryingToCrash ? lanes.ChooseLaneIndexToCrash() : lanes.ChooseBestLaneIndex(current, car.ForwardSpeedKmh);
        // The bot only steers abruptly when it is about to make a mistake.
        var zeal = 0.9f * _decideToCrashChance + 0.1f;
        var side = (lanes.PlaceOf(target) - car.Position.X) * SidewaysControlP - car.SideSpeedMs * SidewaysControlD;
        car.SteerInput = Math.Clamp(zeal * side, -1, 1);

        var room = MathF.Max(lanes.ClearanceOf(current), lanes.ClearanceOf(target)) + 10;
        ApplyForwardInput(car, (room * ForwardControlP - car.SpeedMs * ForwardControlD) * 0.001f);
    }

    private static void ApplyForwardInput(VehicleControl car, float wish)
    {
        var burnsNitro = wish > NitroPThreshold && car.SpeedMs < car.GetTopSpeedMs(-1) - 1;
        car.NitroInput = burnsNitro ? 1 : 0;
        car.ThrottleInput = burnsNitro ? 1 : Math.Clamp(wish, 0, 1);
        car.BrakeInput = burnsNitro ? 0 : Math.Clamp(-wish, 0, 1);
    }
}
