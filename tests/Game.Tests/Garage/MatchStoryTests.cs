/*
 * Follows the player from the garage into a duel: finding an opponent, agreeing on a road,
 * loading, and what happens if somebody leaves on the way. Opening the Loading screen starts the
 * search, after which MultiplayerManager holds the match, Ui.LoadLevelOp the loading and
 * GameManager.Instance the race. The tests wait for one of these to appear in order to act at a
 * certain stage. Other tests check the rules for rooms and roads directly, without a race.
 */
using Duneshift.Engine.Controls;
using Duneshift.Engine.Packs;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Online;
using Duneshift.Game.Race;
using Duneshift.Game.Race.Interface;

namespace Duneshift.Game.Tests.Garage;

/// <summary>The way from the garage into a race of two.</summary>
public sealed class MatchStoryTests : DealerStory
{
    /// <summary>
    /// The test framework makes a new object for each test case, so they all begin in an open
    /// garage with a duel chosen.
    /// </summary>
    public MatchStoryTests()
    {
        OpenGarage();
        RaceContext.Choose(RaceKind.Duel);
    }

    [Fact]
    public void A_newcomer_gets_an_opponent_and_a_road_that_the_room_has()
    {
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        WaitUntil(() => MultiplayerManager.IamLeader);
        Assert.Contains(GameManager.MapName, OnlineServicePF.Rooms.ROOMS[0].Maps);
        Wait(2);
        // The road is settled as soon as there is an opponent, but the race must not have begun
        // two seconds later.
        Assert.Null(GameManager.Instance);
        WaitUntil(() => GameManager.Instance != null);
    }

    [Fact]
    public void Without_stakes_the_race_is_run_on_the_road_that_was_chosen()
    {
        MultiplayerManager.OverrideBetSystemActive = UseConfigType.False;
        GameManager.MapName = "Map3";
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        WaitUntil(() => GameManager.Instance != null);
        Assert.Equal("Map3", GameManager.MapName);
    }

    [Fact]
    public void A_room_is_raced_in_the_light_and_weather_that_it_shows()
    {
        for (var room = 0; room < OnlineServicePF.Rooms.ROOMS.Count; room++)
        {
            // Goes through all times of day in each room, and uses the number of the time as the
            // weather to begin with, so that unsuitable pairs come up too.
            var (allowed, weather) = (OnlineServicePF.Rooms.ROOMS[room], Weather.Clear);
            MultiplayerManager.SelectedRoom = room;
            foreach (var time in Enum.GetValues<DayStatus>())
            {
                (GameManager.DayStatus, weather) = (time, (Weather)time);
                GameManager.UpdateEnvironmentByRoom();
                GameManager.UpdateWeatherByRoom(ref weather);
                // Time and weather must end up among those of the room. The third value demands
                // that a time the room allows is left alone and only others are replaced.
                Assert.Equal(
                    (true, true, allowed.DayStatus.Contains(time)),
                    (allowed.DayStatus.Contains(GameManager.DayStatus), allowed.Weather.Contains(weather), GameManager.DayStatus == time));
            }
        }
    }

    [Fact]
    public void A_room_promises_oncoming_cars_if_they_come_on_all_its_roads()
    {
        // A single road without a lane of direction -1 is enough to forbid the promise. The check
        // works both ways, so a room that could promise oncoming cars has to do so.
        foreach (var room in OnlineServicePF.Rooms.ROOMS)
            Assert.Equal(
                room.Maps.TrueForAll(map => MapRepository.Instance.GetMapInfo(map)!.LaneDirections.Contains(-1)),
                Array.Exists(room.Features, feature => feature.Name == "ID_RoomFeature_Oncoming"));
    }

    [Fact]
    public void An_opponent_who_left_while_the_race_was_loading_keeps_nobody_waiting()
    {
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        // Waits until the loading has begun, because an opponent who leaves then no longer stops
        // the race. The player gets the result panel instead of waiting at the start.
        WaitUntil(() => Ui.LoadLevelOp != null);
        MultiplayerManager.NotifyRemotePlayerLeft(MultiplayerManager.Match!);
        WaitUntil(() => IngameUI.Instance is { MultiResultPanel.Shown: true });
        Assert.True(GameManager.Instance!.OpponentLeftTheRace);
    }

    /// <summary>The shop checks dear purchases for some seconds, and the player plays on meanwhile.</summary>
    [Theory]
    [InlineData(GarageScreen.ModeSelection)]
    [InlineData(GarageScreen.Loading)]
    public void A_car_that_arrives_on_the_way_to_a_race_doesnt_take_the_chosen_ones_place(GarageScreen screen)
    {
        // Remembered before the new car arrives, since a new car can become the current one in the
        // garage.
        var chosen = CurrentCar;
        Ui.ChangeScreen(screen, ScreenTransition.Push);
        OnlineServicePF.AddOwnedVehicle(new OwnedVehicle("Thornback"));
        OnlineServicePF.TriggerInventoryUpdated();
        Wait(1);
        if (screen != GarageScreen.Loading) Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        WaitUntil(() => GameManager.Instance is { UserCar: not null });
        Assert.Equal(chosen, GameManager.Instance!.UserCar!.Object.Name);
    }

    [Fact]
    public void Nobody_takes_the_place_of_a_friend_who_leaves_before_the_race()
    {
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        WaitUntil(() => MultiplayerManager.IamLeader);
        // The constructor chose an ordinary duel, so the kind is changed once the opponent is
        // found. When a friend leaves, the search must end with a message and not go on with
        // somebody else.
        RaceContext.Choose(RaceKind.FriendDuel);
        MultiplayerManager.NotifyRemotePlayerLeft(MultiplayerManager.Match!);
        Assert.Equal(Localization.Localize("ID_OpponentLeftRace"), Ui.ApprovePanel.InfoText.Text);
        Assert.NotEqual(GarageScreen.Loading, Ui.GarageScreen);
    }

    [Fact]
    public void Whoever_goes_back_is_left_in_peace()
    {
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        Wait(0.5f);
        Press(Key.Escape);
        Assert.NotEqual(GarageScreen.Loading, Ui.GarageScreen);
        // Twenty seconds leave time for a search that was still running to find an opponent and
        // start loading.
        Wait(20);
        Assert.Null(Ui.LoadLevelOp);
    }

    [Fact]
    public void An_opponent_is_only_offered_roads_that_are_on_this_device()
    {
        // The garage downloads the roads in the background.
        foreach (var map in MapRepository.Instance.MapList) MapRepository.Instance.Cancel(map.Name);
        // A download that was still running could bring the missing road onto the device during
        // the test.
        WaitUntil(() => MapRepository.Instance.MapList.All(map => map.Progress == null));
        var missing = MapRepository.Instance.MapList.First(map => !PackLibrary.IsOnDevice(map.PackName));
        // The room has one road that is missing here and one that is present, so only Map1 may be
        // offered.
        OnlineServicePF.Rooms.ROOMS[0].Maps = [missing.Name, "Map1"];
        Ui.ChangeScreen(GarageScreen.Loading, ScreenTransition.Push);
        WaitUntil(() => MultiplayerManager.User != null);
        Assert.Equal(["Map1"], MultiplayerManager.User!.Maps);
    }

    [Fact]
    public void Both_sides_choose_the_same_road()
    {
        // The room leaves out Map4, which both players have, and the opponent lacks Map1. That
        // leaves Map2 and Map3 to choose from.
        OnlineServicePF.Rooms = new RoomsModel { ROOMS = { new RoomModel { Maps = ["Map3", "Map1", "Map2"] } } };
        List<string> mine = ["Map1", "Map2", "Map3", "Map4"];
        List<string> theirs = ["Map3", "Map2", "Map4"];
        var chosen = new HashSet<string>();
        for (var i = 0; i < 20; i++)
        {
            var map = MatchLaunch.DecideOnMapMultiplayer("player", $"opponent {i}", mine, theirs, 0);
            // The same question from the other side, with names and lists swapped, must give the
            // same road, since each device decides for itself. Twenty opponents are enough for
            // both roads to come up.
            Assert.Equal(map, MatchLaunch.DecideOnMapMultiplayer($"opponent {i}", "player", theirs, mine, 0));
            chosen.Add(map);
        }

        Assert.Equal(["Map2", "Map3"], chosen.Order());
        // Without a common road the choice falls back to the default one.
        Assert.Equal(MapRepository.DefaultMap, MatchLaunch.DecideOnMapMultiplayer("a", "b", mine, [], 0));
    }
}
