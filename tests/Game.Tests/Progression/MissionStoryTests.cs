using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Progression;
using Duneshift.Game.Race;
using Duneshift.Game.Tests.Garage;
using Duneshift.Game.Tests.Race;

namespace Duneshift.Game.Tests.Progression;

/// <summary>Missions from the hand-out to the next level, in the real race and garage with real services.</summary>
public sealed class MissionStoryTests : GarageStory
{
    /// <summary>Overtake forty cars.</summary>
    private static readonly MissionKey m_Day = new(11, MissionKey.Dailies);

    /// <summary>Overtake four cars in quick succession; then eight.</summary>
    private static readonly MissionKey m_Combo = new(7, MissionKey.Achievements);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Overtakes_fill_missions_that_are_claimed_in_the_garage_once(bool isKilledInTheRace)
    {
        OpenGarage();
        var claimable = new List<MissionKey>();
        MissionManager.Instance.OnMissionBecameClaimable += mission => claimable.Add(mission.GetKey());
        var race = new TestRace(host: Services.Host);
        race.Cruise(150);
        Overtake(race, 39);
        Assert.Equal(new UIMissionBarData(40, 39), Find(m_Day).GetBarData());
        Assert.DoesNotContain(m_Day, claimable);
        Overtake(race, 1);
        Assert.Contains(m_Day, claimable);
        Assert.Contains(m_Combo, claimable);

        if (isKilledInTheRace)
        {
            Services.StartGame();
        }
        else
        {
            race.Race.FinishGame();
            Wait(2);
        }

        OpenGarage();
        var coins = OnlineServicePF.Coins;
        Claim(m_Day);
        Claim(m_Combo);
        Claim(m_Combo);
        Assert.Equal(coins + 300 + 150, OnlineServicePF.Coins);
        Assert.True(Find(m_Day).IsCompleted);
        Assert.Equal((1, new UIMissionBarData(8, 0)), (Find(m_Combo).Level, Find(m_Combo).GetBarData()));

        Services.StartGame();
        OpenGarage();
        Assert.Equal(coins + 300 + 150, OnlineServicePF.Coins);
        Assert.Equal((true, 1), (Find(m_Day).IsCompleted, Find(m_Combo).Level));
        Assert.Equal(0, Errors);
    }

    private static IMission Find(MissionKey key) => MissionManager.Instance.GetMission(key);

    private static void Overtake(TestRace test, int cars)
    {
        for (var i = 0; i < cars; i++)
        {
            // No traffic is denser, and the services know it.
            var car = test.Park(lane: 3, ahead: 25);
            var before = test.Race.TotalOvertakes;
            test.DriveUntil(() => test.Race.TotalOvertakes > before);
            car.Object.Destroy();
        }
    }

    private void Claim(MissionKey key)
    {
        Find(key).CompleteLevel(_ => { }, () => { });
        Wait(0.1f);
    }

    private void OpenGarage()
    {
        Registry.TutorialShown = true;
        GarageScene.Register();
        SceneLoader.Load(GarageScene.Name);
        if (!OnlineServicePF.IsLoggedIn()) Services.LogIn();
        WaitUntil(() => GarageManager.Instance != null && MissionManager.Instance.GetMissions().Count > 0);
        Wait(1);
    }
}
