using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Maps;
using Duneshift.Game.Online;
using Duneshift.Game.Race.Duels;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Remote;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Race;

/// <summary>Short forwards to the parts of a race, for displays and others.</summary>
public sealed partial class GameManager
{
    public event Action<int>? ScoreChanged { add => m_Score.Changed += value; remove => m_Score.Changed -= value; }

    public event Action? ComboFinished { add => m_Combo.Finished += value; remove => m_Combo.Finished -= value; }

    public event Action? OpposingLaneStarted { add => m_OpposingLane.Started += value; remove => m_OpposingLane.Started -= value; }

    public event Action? OpposingLaneEntered { add => m_OpposingLane.Entered += value; remove => m_OpposingLane.Entered -= value; }

    public event Action? OpposingLaneLeft { add => m_OpposingLane.Left += value; remove => m_OpposingLane.Left -= value; }

    public event Action? OpposingLaneFinished { add => m_OpposingLane.Finished += value; remove => m_OpposingLane.Finished -= value; }

    public event Action? LightningOccured { add => m_Sky.LightningOccured += value; remove => m_Sky.LightningOccured -= value; }

    public event Action<int>? CheckpointPassed { add => m_Challenge.CheckpointPassed += value; remove => m_Challenge.CheckpointPassed -= value; }

    /// <inheritdoc cref="Duel.OpponentExpected"/>
    public event Action<Vector3>? OpponentCarPositionDefined
    {
        add => m_Duel?.OpponentExpected += value;
        remove => m_Duel?.OpponentExpected -= value;
    }

    /// <inheritdoc cref="Duel.OpponentArrived"/>
    public event Action? OpponentCarCreated { add => m_Duel?.OpponentArrived += value; remove => m_Duel?.OpponentArrived -= value; }

    public event Action? OpponentCrashed { add => m_Duel?.Traffic.OpponentCrashed += value; remove => m_Duel?.Traffic.OpponentCrashed -= value; }

    public event Action? FatalCrashedSinglePlayerPre { add => m_Respawn.RunStopping += value; remove => m_Respawn.RunStopping -= value; }

    public event Action? FatalCrashedSinglePlayer { add => m_Respawn.RunStopped += value; remove => m_Respawn.RunStopped -= value; }

    /// <summary>Raised when the player's car is back on the road after a crash.</summary>
    public event Action? PlayerReturned { add => m_Respawn.Returned += value; remove => m_Respawn.Returned -= value; }

    public Map? Map { get => m_Road.Map; internal set => m_Road.Map = value; }

    public List<MapStage> Stages => m_Road.Stages;

    public float WorldOrigin => m_Road.WorldOrigin;

    public Weather Weather { get => m_Sky.Weather; set => m_Sky.Turn(value, UserCar); }

    public bool IsRaining => m_Sky.IsRaining;

    public bool IsSheltered => m_Sky.IsSheltered;

    public SceneObject? MovingWithUser => m_Sky.MovingWithUser;

    public SceneObject? MovingWithUserOnlyZ => m_Sky.MovingWithUserOnlyZ;

    public List<float> FarthestLanesAIReached => m_Traffic.FarthestLanesAIReached;

    /// <summary>Every traffic car of the race, on the road or not.</summary>
    public IReadOnlyList<CarAI> Traffic => m_Traffic.Cars;

    public SceneObject? FinishLine => Course.FinishLine;

    public SceneObject? CheckPoint => Course.CheckPoint;

    public float TimeRemaining => m_Challenge.TimeRemaining;

    public int CrashCountMax => m_Challenge.CrashCountMax;

    /// <summary>Whether a crash or the clock has ended the run, unless the player continues it.</summary>
    public bool IsRunOver => m_Respawn.IsRunOver || (IsChallenge && m_Challenge.IsLost);

    public bool ContinueAfterCrashSingleplayer { get => m_Respawn.IsContinued; set => m_Respawn.IsContinued = value; }

    /// <summary>The car that shows the opponent.</summary>
    public RemoteCar? OpponentCar => m_Duel?.Opponent.Shown.OrNone();

    /// <summary>The invisible car that a bot drives; null against a real opponent.</summary>
    public GameCar? FakeOpponentCar => m_Duel?.Opponent.Bot.OrNone();

    /// <summary>As the players see it, who look ahead; the camera before the start faces them.</summary>
    public bool StartsLeftOfOpponent => m_Duel is { } duel && UserCar is { } car && car.Position.X < duel.Opponent.InitialPosition.X;

    public bool UserFinishedRace => m_Duel is { UserFinishedRace: true };

    public bool OpponentLeftTheRace => m_Duel is { OpponentLeftTheRace: true };

    /// <summary>Whether the duel ended before its start.</summary>
    public bool IsCalledOff => m_Duel is { IsCalledOff: true };

    /// <summary>Whether the player would lose the stake by leaving now.</summary>
    public bool HasOpenStake => m_Duel != null && IsRunning && MultiplayerManager.Stake > 0;

    /// <inheritdoc cref="Duel.IsLeftToServices"/>
    public bool IsLeftToServices => m_Duel is { IsLeftToServices: true };

    public EnWinner MultiplayerWinner => Result.Winner;

    public bool WinnerDetermined => Result.IsWinnerDetermined;

    /// <summary>Whether nobody has won: not before that is certain, nor after a duel that ended before its start.</summary>
    public bool IsDraw => WinnerDetermined && MultiplayerWinner == EnWinner.Draw && !IsCalledOff;

    public bool ResultArrived => BookedResult != null;

    /// <summary>The services' answer to this race; null until it has arrived.</summary>
    public UpdateScoreResult? BookedResult => Result.Booked;

    /// <summary>Coins that the race earned; -1 until they are known.</summary>
    public int SessionTotalMoney => Result.Booked is { } booked ? booked.playerBaseCoins + booked.playerExtraCoins : -1;

    public int SessionFinishedMoney => Result.Booked?.playerBaseCoins ?? 0;

    public int SessionOvertakeMoney => Result.Booked?.playerExtraCoins ?? 0;

    public int SessionTotalMoneyOpponent => SessionFinishedMoneyOpponent + SessionOvertakeMoneyOpponent;

    /// <summary>The opponent's coins for the race; 0 if they left it.</summary>
    public int SessionFinishedMoneyOpponent => OpponentLeftTheRace ? 0 : Result.Booked?.opponentBaseCoins ?? 0;

    public int SessionOvertakeMoneyOpponent => OpponentLeftTheRace ? 0 : Result.Booked?.opponentExtraCoins ?? 0;

    public int SessionXpEarned => Result.Booked?.xp ?? 0;

    public int SessionXpEarnedOpponent => OpponentLeftTheRace ? 0 : Result.Booked?.opponentXp ?? 0;

    public Camera? MainCamera => Cameras.Main;

    public SceneObject? CrashCam => Cameras.Crash;

    public List<Material> QualityMaterials => m_Materials.QualityMaterials;

    public string StandardShader => m_Materials.StandardShader;

    public int Score => m_Score.Points;

    public int CurrentCombo => m_Combo.Current;

    public int TotalOvertakes => m_Combo.TotalOvertakes;

    public int TotalCurrentComboScore => m_Combo.CurrentScore;

    public int SessionComboScore => m_Combo.SessionScore;

    public int LastOvertookScore => m_Combo.LastOvertookScore;

    public float LastOvertakeTime { get => m_Combo.LastOvertakeTime; set => m_Combo.LastOvertakeTime = value; }

    public float ComboRemainingTime => m_Combo.RemainingTime;

    public float ComboRemainingTimeNormalized => ComboRemainingTime / ComboDuration;

    public float OpposingLaneDuration => m_OpposingLane.Duration;

    public float TotalOpposingLaneDuration => m_OpposingLane.TotalDuration;

    public int TotalCurrentOpposingLaneScore => m_OpposingLane.CurrentScore;

    public int LastTotalCurrentOpposingLaneScore => m_OpposingLane.LastScore;

    public int SessionOpposingLaneScore => m_OpposingLane.SessionScore;

    public float OpposingThresholdRemainingTime => m_OpposingLane.RemainingTime;

    public float OpposingThresholdRemainingTimeNormalized =>
        OpposingThresholdRemainingTime / OnlineServicePF.OpposingLaneThresholdSeconds;

    public int GetUserLaneIndex() => Map == null || UserCar == null ? 0 : Map.Lanes.GetNearestValueIndex(UserCar.Position.X);

    public void HitAICarRemote(int index) => m_Duel?.Traffic.HitAICarRemote(index);

    /// <summary>Puts the finish line at this distance from the start.</summary>
    public void MoveFinish(float distance) => Course.MoveFinish(distance);

    public void FinishUserMultiplayerMode() => m_Duel?.FinishUserMultiplayerMode();

    public bool Is3DChatVisible() => m_Duel?.Is3DChatVisible() == true;

    public void HornIndependent(Vector3 position, int hornId) => Sounds.PlayHorn(position, hornId);

    public void UpdateScore(int score) => m_Score.Set(score);

    public void ChangeCam(VirtualCamera? camera, float blend) => Cameras.Change(camera, blend);

    public SceneObject? GetBackmostStage() => m_Road.GetBackmostStage();

    public void ReorderStages(int startIndex) => m_Road.ReorderStages(startIndex);

    public void SetLODObjects(Quality quality) => m_Road.SetLODObjects(quality);
}
