using Duneshift.Game.Backend;
using Duneshift.Game.Progression;
using Duneshift.Game.Tests.Backend;

namespace Duneshift.Game.Tests.Progression;

/// <summary>Claims over a connection that breaks at the wrong moment.</summary>
public sealed class MissionClaimTests : IDisposable
{
    private const int Reward = 300;

    private readonly RunningServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_whose_answer_got_lost_is_paid_once_and_seen_in_the_balance(bool triesAgain)
    {
        m_Services.LogIn();
        MissionManager.Instance.Pull();
        OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 40 });
        m_Services.Host.Step(10);
        var mission = MissionManager.Instance.GetMissions().First(mission => mission.GetKey() == new MissionKey(11, MissionKey.Dailies));
        mission.UpdateProgress(1);
        var (coins, told) = (OnlineServicePF.Coins, "");
        MissionManager.Instance.OnMissionClaimRefused += reason => told = reason;

        m_Services.LosesAnswers = true;
        mission.CompleteLevel(_ => Assert.Fail("Nobody answered"), () => { });
        m_Services.Host.Step(10);
        Assert.Equal((Localization.Localize("ID_MissionClaimUnsent"), coins), (told, OnlineServicePF.Coins));

        m_Services.LosesAnswers = false;
        if (triesAgain) mission.CompleteLevel(answer => Assert.Equal(Reward, answer.RewardAmount), () => Assert.Fail("It was paid"));
        m_Services.Host.Step(triesAgain ? 10 : 300);
        Assert.Equal(coins + Reward, OnlineServicePF.Coins);
        m_Services.Host.Step(300);
        Assert.Equal(coins + Reward, OnlineServicePF.Coins);
    }
}
