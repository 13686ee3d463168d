using Duneshift.Engine;
using Duneshift.Game.Backend;
using Duneshift.Game.Core;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Race.Interface;

/// <summary>What is shown when the race is paid: its result, or the chance to multiply the coins first.</summary>
public sealed partial class IngameUI
{
    private int m_MinAmount = 200;
    private int m_MaxAmount = 2000;
    private float m_Probability;
    private int m_ClaimXMinLevel = 3;

    private void ShowEndlessResult()
    {
        if (Race is not { } race) return;
        if (!IsMultiplierOffered(race.Score))
        {
            SinglePanel.OpenPanel(1, true);
            return;
        }

        var amount = OnlineServicePF.LastUpdateScoreResult.balanceChange;
        SinglePanel.ClosePanel();
        MultiplierPanel.UpdatePanel(true, amount);
        Analytics.Instance.SendMultiplierShown("endless", amount);
    }

    private void ShowChallengeResult()
    {
        HUDPanel.ChallengePanel.AnimateFinish();
        var result = OnlineServicePF.LastUpdateScoreResult;
        var reward = ChallengeResultPanel.CoinsOf(OnlineServicePF.ChallengeModeLevel - 1);
        var amount = result.playerBaseCoins + result.playerExtraCoins + reward;
        if (reward == 0 || Race is not { MultiplayerWinner: EnWinner.User } || !IsMultiplierOffered(amount))
        {
            ChallengeResultPanel.UpdatePanel(true, 1);
            return;
        }

        MultiplierPanel.UpdatePanel(true, amount);
        Analytics.Instance.SendMultiplierShown("singleChallenge", amount);
    }

    /// <summary>Now and then a race's coins can be multiplied. Only this race's own answer says how many there are.</summary>
    private bool IsMultiplierOffered(int value) =>
        Race is { ResultArrived: true } && !GameManager.IsTestDriveMode && value < m_MaxAmount && value > m_MinAmount
            && Chance.Value < m_Probability && OnlineServicePF.MyLevel >= m_ClaimXMinLevel;

    private void ReadClaimX()
    {
        if (Config.Instance.GetClaimXData() is not { } data) return;
        (m_MinAmount, m_MaxAmount, m_Probability, m_ClaimXMinLevel) = (data.MinReward, data.MaxReward, data.Probability, data.MinLevel);
    }

    /// <summary>A result that had to wait for the connection comes when the counters are in sight already.</summary>
    private void OnResultCounted(UpdateScoreResult result)
    {
        if (Race?.RaceState == EnRaceState.PostFinished) UpdateOnlineServiceMoney();
    }
}
