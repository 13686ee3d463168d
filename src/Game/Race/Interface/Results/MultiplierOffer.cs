using Duneshift.Engine;
using Duneshift.Game.Backend;

namespace Duneshift.Game.Race.Interface;

/// <summary>Decides whether the player may multiply a race's coins: only sometimes, and only for medium amounts.</summary>
public sealed class MultiplierOffer
{
    private readonly int m_MinAmount = 200;
    private readonly int m_MaxAmount = 2000;
    private readonly float m_Probability;
    private readonly int m_ClaimXMinLevel = 3;

    public MultiplierOffer()
    {
        if (Config.Instance.GetClaimXData() is not { } data) return;
        (m_MinAmount, m_MaxAmount, m_Probability, m_ClaimXMinLevel) = (data.MinReward, data.MaxReward, data.Probability, data.MinLevel);
    }

    /// <summary>False until the services have answered this race, because only they know how many coins there are to multiply.</summary>
    public bool IsMadeFor(GameManager race, int value) =>
        race.ResultArrived && !GameManager.IsTestDriveMode && value < m_MaxAmount && value > m_MinAmount
        && Chance.Value < m_Probability && OnlineServicePF.MyLevel >= m_ClaimXMinLevel;
}
