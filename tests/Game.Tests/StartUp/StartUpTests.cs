/*
 * Plays the start of the game against RunningServices, from the consent screen to the first road
 * or the garage, and checks how login, remote values and notices cope with outages. Tests switch
 * the services with Reachable and HasFullDisk, and advance the game with Host.Step or StepUntil,
 * which returns whether its condition came true within the given number of steps. StartGame
 * followed by Start plays a restart of the game. Much of the state, such as Registry and
 * OnlineServicePF, is static, so the order of the steps matters.
 */
using System.Text.Json.Nodes;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Storage;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.StartUp;
using Duneshift.Game.Store;

namespace Duneshift.Game.Tests.StartUp;

public sealed class StartUpTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so each one gets its own services, and
    /// Dispose ends them.
    /// </summary>
    private readonly RunningServices m_Services = new();

    public void Dispose() => m_Services.Dispose();

    [Fact]
    public void A_new_player_agrees_then_learns_to_drive_and_is_somebody()
    {
        Start();
        m_Services.Host.Step(60);
        var consent = Scene.Current.GetFirst<Consent>()!;
        Assert.True(consent.Dialog.Shown);
        Assert.False(consent.Black.Shown);
        var loudness = Mixer.Volume;

        // The privacy text can be opened and closed, and the button "Agree" doesn't move.
        var agree = consent.AcceptButton.ToScreen(default);
        // The same button opens and closes the text. The first pass looks after 7 steps, when the
        // layout may still be moving, the second after 60, and the button must be in its old place
        // both times.
        for (var i = 0; i < 2; i++)
        {
            consent.ReadPrivacyPolicyButton.Click();
            m_Services.Host.Step(i == 0 ? 7 : 60);
            Assert.InRange(Vector2.Distance(agree, consent.AcceptButton.ToScreen(default)), 0, 0.1f);
        }

        consent.AcceptButton.Click();
        Assert.True(m_Services.Host.StepUntil(() => Scene.Current.Name == "intro", 10));
        // The time is taken when the intro begins, so that loading and consent don't count towards
        // its 2 to 2.2 seconds.
        var begun = Clock.Real;
        Assert.True(m_Services.Host.StepUntil(() => Scene.Current.Name == "road1", 300));
        Assert.InRange(Clock.Real - begun, 2, 2.2);
        Assert.Equal((RaceKind.Tutorial, "Prius"), (RaceContext.Kind, Registry.CurrentCar));
        Assert.True(OnlineServicePF.NewlyCreatedAccount);
        Assert.True(OnlineServicePF.IsWelcomeDataReceived);
        // The first click doesn't change the volume.
        Assert.Equal(loudness, Mixer.Volume);
    }

    [Fact]
    public void A_known_player_goes_straight_to_the_garage_as_the_same_one()
    {
        Start();
        m_Services.Host.Step(2);
        Scene.Current.GetFirst<Consent>()!.AcceptButton.Click();
        m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 300);
        var player = OnlineServicePF.PlayFabId;
        Registry.TutorialStep = TutorialStep.LobbyMission;
        // The tutorial step is saved before the game starts again, because the second start has to
        // find it to go to the garage instead of the road.
        Registry.Save();

        m_Services.StartGame();
        Start();

        Assert.True(m_Services.Host.StepUntil(() => Scene.Current.Name == "garage", 300));
        Assert.Equal(player, OnlineServicePF.PlayFabId);
        Assert.False(OnlineServicePF.NewlyCreatedAccount);
    }

    [Fact]
    public void Where_the_publisher_has_switched_the_tour_off_a_new_player_begins_in_the_garage()
    {
        Registry.ConsentAccepted = true;
        Start();
        // The switch is handed over only after the regular values have loaded, so that their
        // arrival can't follow and replace it.
        m_Services.Host.StepUntil(() => RemoteConfiguration.IsLoaded, 60);
        RemoteConfiguration.Receive(new("", new JsonObject { ["TutorialActive"] = 0 }));
        // Waiting for either scene lets a wrong choice fail at once in the next line, with its
        // name, instead of running into the time limit.
        Assert.True(m_Services.Host.StepUntil(() => Scene.Current.Name is "garage" or "road1", 300));
        Assert.Equal(("garage", TutorialStep.Completed), (Scene.Current.Name, Registry.TutorialStep));
    }

    [Fact]
    public void Without_services_the_game_starts_and_logs_in_once_they_are_back()
    {
        // The services go away before the start, so that even the first attempt to log in finds
        // nobody. Nothing below asks for a login again: the game has to retry by itself.
        m_Services.Reachable = false;
        Registry.ConsentAccepted = true;
        Start();
        Assert.True(m_Services.Host.StepUntil(() => Scene.Current.Name == "road1", 300));
        Assert.False(OnlineServicePF.IsLoggedIn());

        m_Services.Reachable = true;
        Assert.True(m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 5 * 60));
    }

    [Fact]
    public void Who_cant_read_the_own_login_is_told_so_and_comes_back_as_the_same_player()
    {
        Registry.ConsentAccepted = true;
        Start();
        m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 300);
        var player = OnlineServicePF.PlayFabId;

        m_Services.StartGame();
        // FileShare.None denies the game its own login file, and the pattern also catches files
        // with a longer ending. ToList is needed to open the files right here, since Select alone
        // would wait until the list is read.
        var held = Directory.GetFiles(DataFolder.Path!, "secrets.json*")
            .Select(file => new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None)).ToList();
        Start();
        // A fixed number of steps is used because the login must fail to happen for the whole
        // time, which no condition could end early.
        m_Services.Host.Step(10 * 60);
        Assert.Equal((false, "ID_LoginFileHeld"), (OnlineServicePF.IsLoggedIn(), OnlineServicePF.LoginHindrance));

        // Once the files are free, the game must log in without another start, and with the old
        // identity rather than a new account.
        held.ForEach(file => file.Dispose());
        Assert.True(m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 10 * 60));
        Assert.Equal(player, OnlineServicePF.PlayFabId);
    }

    [Fact]
    public void Values_tuned_from_afar_still_come_when_only_the_login_was_answered()
    {
        Registry.ConsentAccepted = true;
        Start();
        m_Services.Reachable = false;
        // The outage has to be noticed first. Then only the login is answered by hand, which
        // leaves the remote values missing, as the check below confirms, until the game asks for
        // them again.
        m_Services.Host.StepUntil(() => !BackendClient.IsReachable, 60);
        m_Services.Reachable = true;
        m_Services.LogIn();
        Assert.False(RemoteConfiguration.IsLoaded);
        Assert.True(m_Services.Host.StepUntil(() => RemoteConfiguration.IsLoaded, 5 * 60));
    }

    [Fact]
    public void A_deleted_account_is_followed_by_a_new_one_however_long_that_takes()
    {
        Registry.ConsentAccepted = true;
        Start();
        m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 300);
        var deleted = OnlineServicePF.PlayFabId;
        BackendClient.Send(new DeletePlayerRequest(), _ => BackendClient.ForgetSession(), _ => { });
        // The first login reports the deletion; the next one has a new key, but there is no server.
        m_Services.Host.StepUntil(() => OnlineServicePF.LoginFailedAccountDeleted, 600);
        m_Services.Reachable = false;
        // The outage lasts for 600 steps, so attempts to log in under the new key can fail before
        // the services return.
        m_Services.Host.Step(600);
        m_Services.Reachable = true;

        Assert.True(m_Services.Host.StepUntil(OnlineServicePF.IsLoggedIn, 5 * 60));
        Assert.NotEqual(deleted, OnlineServicePF.PlayFabId);
    }

    [Theory]
    [InlineData(true, "ID_ResultsCounted")]
    [InlineData(false, "ID_ServicesBack")]
    public void Only_whoever_raced_without_a_connection_hears_of_results(bool hasRaced, string words)
    {
        m_Services.LogIn();
        var notice = new ConnectionNotice();
        Scene.Current.Add(notice.Object);
        m_Services.Reachable = false;
        // Both calls run into the outage, but only the first leaves a result to be counted later,
        // which decides the words of the second notice.
        if (hasRaced) OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 60, maxSpeedKmh = 180 });
        else OnlineServicePF.GetTime();
        m_Services.Host.Step(60);
        Assert.Equal("ID_ServicesAway", notice.Object.GetAllBelow<Label>().First().Text);
        m_Services.Reachable = true;
        // Another request gives the client an occasion to find the services back.
        OnlineServicePF.GetTime();
        Assert.True(m_Services.Host.StepUntil(() => notice.Object.GetAllBelow<Label>().First().Text == words, 20 * 60));
        // It is shown for its full time, although it followed another one directly.
        m_Services.Host.Step(350);
        Assert.True(notice.Children.Single().Shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_watches_a_video_without_a_connection_hears_of_it_afterwards(bool isKnown)
    {
        m_Services.LogIn();
        AdManager.Instance.Init();
        var notice = new ConnectionNotice();
        Scene.Current.Add(notice.Object);
        m_Services.Reachable = false;
        // In this case the outage was already announced and that notice has run out. The check
        // that it is hidden proves that the one after the video is a new one.
        if (isKnown)
        {
            OnlineServicePF.GetTime();
            m_Services.Host.Step(10 * 60);
            Assert.False(notice.Children.Single().Shown);
        }

        AdManager.Instance.ShowRewardedVideo(RewardType.Fuel);
        Assert.True(m_Services.Host.StepUntil(() => !AdManager.Instance.IsShowing, 10 * 60));
        m_Services.Host.Step(60);
        Assert.True(notice.Children.Single().Shown);
    }

    [Fact]
    public void A_full_disk_is_not_taken_for_a_lost_connection()
    {
        m_Services.LogIn();
        var notice = new ConnectionNotice();
        Scene.Current.Add(notice.Object);
        m_Services.HasFullDisk = true;
        OnlineServicePF.UpdateScore(new UpdateScoreParams { vehicleIndex = 1, distance = 9000, overtakes = 60, maxSpeedKmh = 180 });
        m_Services.Host.Step(60);
        // The notice and the hindrance must both name the disk, although the result couldn't be
        // handed over here either.
        Assert.Equal(("ID_DiskFull", "ID_DiskFull"), (notice.Object.GetAllBelow<Label>().First().Text, BackendClient.Hindrance));

        m_Services.HasFullDisk = false;
        // The result must have been kept through the trouble and leave without another call. After
        // that, the hindrance no longer speaks of the disk.
        Assert.True(m_Services.Host.StepUntil(() => !UnsentResults.AreWaiting, 20 * 60));
        Assert.Equal("ID_YouMustBeOnline", BackendClient.Hindrance);
    }

    /// <summary>
    /// The services open their data, and may find it damaged, while the first scene is still loading. After a power cut in a race, there is
    /// also a lost stake to tell of.
    /// </summary>
    [Fact]
    public void News_of_the_account_wait_for_the_game_and_for_each_other()
    {
        // Both messages are told before any notice exists to show them, so they have to be kept,
        // in their order.
        ConnectionNotice.Tell("The disk has damaged your account.");
        ConnectionNotice.Tell("Your stake is lost.");
        m_Services.Host.Step(60);
        var notice = new ConnectionNotice();
        Scene.Current.Add(notice.Object);
        m_Services.Host.Step(60);
        Assert.Equal((true, "The disk has damaged your account."), (notice.Children.Single().Shown, notice.Object.GetAllBelow<Label>().First().Text));
        // These steps are enough for the first message to run out and the second to take its
        // place, but not for the second to vanish.
        m_Services.Host.Step(7 * 60);
        Assert.Equal((true, "Your stake is lost."), (notice.Children.Single().Shown, notice.Object.GetAllBelow<Label>().First().Text));
    }

    /// <summary>
    /// Loads the consent scene as a real start would. The road and the garage are registered with
    /// empty builders, so a test can see by the scene's name where the player ended up without
    /// building either.
    /// </summary>
    private static void Start()
    {
        StartScenes.Register();
        SceneLoader.Register("road1", _ => { });
        SceneLoader.Register("garage", _ => { });
        SceneLoader.Load(StartScenes.Consent);
    }
}
