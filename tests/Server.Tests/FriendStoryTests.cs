using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;
using Duneshift.Game.Social;

namespace Duneshift.Server.Tests;

/// <summary>Two whole games on one server, whose players become friends, race each other and part.</summary>
public sealed class FriendStoryTests : IDisposable
{
    /// <summary>The other game wouldn't believe that the car can be at the finish any sooner.</summary>
    private const float SecondsOnTheRoad = 30;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("duneshift-").FullName;

    private static IngarageUI Ui => IngarageUI.Instance!;

    private static GameManager Race => GameManager.Instance!;

    /// <summary>The row of the only friend, once it is there.</summary>
    private static FriendUserItem? Friend => Ui.SocialPanel.FriendsScrollRect.Content.Children.OfType<FriendUserItem>()
        .SingleOrDefault(row => row is { Shown: true, Friend.IsMe: false });

    private static SocialInboxItem? Letter => (SocialInboxItem?)Ui.SocialPanel.InboxScrollRect.CellOf(0);

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public async Task Friends_meet_give_race_and_part()
    {
        using var server = new ServerProcess(m_Folder);
        var game = new ServedGame(server.Address, "the first one's secret");
        using var other = SecondProcess.Start(nameof(Other_friend), server.Address);
        var words = other.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);

        game.WaitUntil(() => Ui.NotifPanel.IsOpen);
        Ui.NotifPanel.YesButton.Click();
        game.WaitUntil(() => Letter is { YesButton.Shown: true });
        Letter!.YesButton.Click();
        game.WaitUntil(() => Letter is { ClaimButton.Shown: true });
        var coins = OnlineServicePF.Coins;
        Letter.ClaimButton.Click();
        game.WaitUntil(() => OnlineServicePF.Coins == coins + OnlineServicePF.FriendGiftAmount);

        Ui.SocialPanel.OnTabClick(0);
        game.WaitUntil(() => Friend != null);
        Friend!.ChallengeButton.Click();
        WaitForCountdown(game);
        Assert.Equal((RaceKind.FriendDuel, 0), (RaceContext.Kind, MultiplayerManager.SelectedRoom));
        game.WaitUntil(() => GameManager.RaceTime > SecondsOnTheRoad);
        Race.UserCar!.Position = new Vector3(0, 0, Race.FinishLine!.Position.Z - 10);
        WaitForEnd(game);
        Assert.Equal(EnWinner.User, Race.MultiplayerWinner);

        IngameUI.Instance!.GoToGarage(true);
        game.WaitForGarage();
        Ui.OpenSocialScreen(0);
        game.WaitUntil(() => Friend != null);
        Friend!.ContextRemoveButton.Click();
        Ui.ApprovePanel.YesButton.Click();
        game.WaitUntil(() => OnlineServicePF.FriendCount == 0);
        Assert.Contains("Failed: 0", await words, StringComparison.Ordinal);
    }

    /// <summary>The second process, which the test above starts.</summary>
    [Fact(Explicit = true)]
    public void Other_friend()
    {
        var game = new ServedGame(SecondProcess.Server, "the second one's secret");
        OnlineServicePF.SendFriendRequest(SecondProcess.Friend);
        game.WaitUntil(() => OnlineServicePF.GetFriend(SecondProcess.Friend) != null);
        Ui.OpenSocialScreen(0);
        game.WaitUntil(() => Friend != null);
        Friend!.GiftButton.Click();
        game.WaitUntil(() => Ui.NotifPanel.IsAsking);
        Ui.NotifPanel.YesButton.Click();
        WaitForCountdown(game);
        WaitForEnd(game);
        Assert.Equal(EnWinner.Opponent, Race.MultiplayerWinner);
    }

    private static void WaitForCountdown(ServedGame game) =>
        game.WaitUntil(() => GameManager.Instance is { CountdownStarted: true, OpponentCar: not null });

    private static void WaitForEnd(ServedGame game) =>
        game.WaitUntil(() => Race is { RaceState: EnRaceState.PostFinished, ResultArrived: true });
}
