using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Telemetry;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Race;

/// <summary>Who has won a race of two, and what it is worth.</summary>
public sealed partial class GameManager
{
    /// <summary>The opponent's word may still be on its way.</summary>
    private const float SecondsToDecide = 1;

    private bool m_IsSettled;

    /// <summary>The race ended before its start: nobody has lost anything.</summary>
    private bool m_IsCalledOff;

    private IEnumerator<Wait?> DecideLater(GameCar car)
    {
        yield return Wait.Seconds(SecondsToDecide);
        Settle(car);
    }

    /// <summary>Decides the race and has it booked, once; at the latest when the player leaves it.</summary>
    private void Settle(GameCar car)
    {
        if (m_IsSettled) return;
        m_IsSettled = true;
        m_Result.Decide(FindWinner());
        var xpDifference = MultiplayerManager.OpponentXp == 0 ? 0 : MultiplayerManager.OpponentXp - OnlineServicePF.MyXp;
        var carDifference = MultiplayerManager.OpponentVehicleScore == 0 ? 0 : MultiplayerManager.OpponentVehicleScore - CarOverall;
        MultiRematchCount++;

        var isBot = MultiplayerManager.CreateFakeOpponent;
        var result = DescribeResult();
        result.win = OnlineServicePF.ConvertWinnerToValue(MultiplayerWinner);
        result.opponentScore = MultiplayerManager.OpponentScore;
        result.opponentType = isBot ? 1 : 0;
        result.opponentId = isBot ? MultiplayerManager.Opponent?.Id ?? "" : "";
        m_Result.Send(result, () =>
        {
            Analytics.Instance.SendMultiResult(
                car.Object.Name, GetAnalyticsResult(), OnlineServicePF.MyTrophy, result.opponentType, DescribePowerUps());
            SendRaceResult(result.distance, score: 0, xpDifference, carDifference, result.opponentType);
        });
    }

    private EnWinner FindWinner()
    {
        if (m_IsCalledOff) return EnWinner.Draw;
        if (OpponentLeftTheRace) return EnWinner.User;
        var theirs = MultiplayerManager.OpponentFinishedAtTime;
        if (UserFinishedRace) return theirs <= 0 || RaceTime < theirs ? EnWinner.User : RaceTime > theirs ? EnWinner.Opponent : EnWinner.Draw;
        // Who loses the line on the road has left the race, as the other one sees it.
        return theirs > 0 || !MultiplayerManager.IsPlayerConnected ? EnWinner.Opponent : EnWinner.Draw;
    }

    private string DescribePowerUps() => m_ActivePowerUps.Count == 0 ? "None" : string.Join('-', m_ActivePowerUps);
}
