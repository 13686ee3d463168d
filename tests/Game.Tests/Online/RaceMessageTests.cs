using Duneshift.Engine.Hosting;
using Duneshift.Engine.Scenes;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;
using Duneshift.Game.Store;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Tests.Online;

/// <summary>What two games say to each other. The player's own echo answers, through the same bytes as a real opponent.</summary>
public sealed class RaceMessageTests
{
    private readonly GameHost m_Host = new(seed: 1);

    public RaceMessageTests()
    {
        GameManager.MapName = "Map2";
        MultiplayerManager.FindEchoGame1v1();
    }

    [Fact]
    public void Each_side_learns_what_the_other_one_says()
    {
        Assert.Contains("DynamicDistance", MultiplayerManager.OpponentFeatures);
        Assert.Equal([-1, -1, 1, 1], MultiplayerManager.OpponentLaneDirections);

        var traffic = new MultiplayerTrafficInfo { Vehicles = { new(7, 2, 3, -1500.5f), new(8, 0, 0, 12) } };
        MultiplayerManager.SendTrafficInfo(traffic);
        MultiplayerManager.Ready("Courser", "red", new Dictionary<string, string> { ["s"] = "Flames", ["h"] = "4" }, 0);
        MultiplayerManager.SendVehicleScore(63);
        MultiplayerManager.SendBeforeCountdown(new BeforeCountdownModel { WaitSeconds = 2, ActivePowerUps = [PowerUpType.SuperNitro] });
        Assert.Equal(traffic.Vehicles, MultiplayerManager.ReceivedTrafficList!.Vehicles);
        Assert.Equal(("Courser", "red", "Flames", 4), (MultiplayerManager.OpponentCar, MultiplayerManager.OpponentColor,
            MultiplayerManager.OpponentSkin, MultiplayerManager.OpponentHorn));
        Assert.True(MultiplayerManager.OpponentIsReady);
        Assert.Equal(63, MultiplayerManager.OpponentVehicleScore);
        Assert.Equal([PowerUpType.SuperNitro], MultiplayerManager.OpponentBeforeCountdown!.ActivePowerUps);

        MultiplayerManager.ResetMatchStartValues();
        Assert.Equal((false, "Courser", ""), (MultiplayerManager.OpponentIsReady, MultiplayerManager.OpponentCar, MultiplayerManager.OpponentSkin));
        MultiplayerManager.RaceAgain();
        Assert.True(MultiplayerManager.OpponentWantsRaceAgain);
    }

    [Fact]
    public void An_opponent_chats_at_most_once_a_second()
    {
        var heard = new List<int>();
        MultiplayerManager.ChatReceivedEvent += heard.Add;
        for (var chat = 0; chat < 7; chat++)
        {
            MultiplayerManager.SendChat(chat);
            m_Host.Step(24);
        }

        Assert.Equal([0, 3, 6], heard);
    }

    [Theory]
    [InlineData(EnCommand.Finished, 0x7FC00000)]
    [InlineData(EnCommand.Finished, 0x3F800000)]
    [InlineData(EnCommand.Score, -1)]
    [InlineData(EnCommand.Weather, 77)]
    [InlineData(EnCommand.RepositionFinish, int.MaxValue)]
    [InlineData(EnCommand.HitAICar, int.MinValue)]
    [InlineData(EnCommand.Chat, 103)]
    [InlineData((EnCommand)99, 1)]
    public void A_value_that_makes_no_sense_has_no_effect(object command, int data)
    {
        MultiplayerManager.ChatReceivedEvent += _ => Assert.Fail("There is no such chat");
        MultiplayerManager.WeatherReceivedEvent += weather => Assert.Equal((int)Weather.Clear, weather);
        MultiplayerManager.HandleMessageContainer(MultiplayerManager.GenerateFlatInfoBytes((EnCommand)command, data));
        Assert.Equal((0, 0f), (MultiplayerManager.OpponentScore, MultiplayerManager.OpponentFinishedAtTime));
        Assert.InRange(MultiplayerManager.RepositionFinish, 0, 2500);
    }

    [Fact]
    public void No_damaged_message_reaches_the_race()
    {
        var random = new Random(1);
        var writer = new RaceMessageWriter();
        var traffic = new MultiplayerTrafficInfo();
        for (var i = 0; i < 40; i++) traffic.Vehicles.Add(new((ushort)i, 1, 2, i * 50));
        byte[][] whole =
        [
            writer.Write(new RaceMessage.Intro(210, ["DynamicDistance", "trafficDefault", "dir:0011"])),
            writer.Write(new RaceMessage.Setup(1, "Prius", "white", "h=0;", 210)),
            writer.Write(new RaceMessage.Traffic(traffic)),
            writer.Write(new RaceMessage.Info(EnCommand.Finished, 5)),
            writer.Write(new RaceMessage.GenericData(GenericDataCommand.BeforeCountdown, new BeforeCountdownModel { WaitSeconds = 2 }.ToJson())),
        ];
        var car = Scene.Current.Add("Opponent").Add<VehicleSync>();
        MultiplayerManager.Opponent!.SyncObject = car;
        for (var i = 0; i < 20_000; i++)
        {
            var message = (byte[])whole[i % whole.Length].Clone();
            for (var damage = random.Next(1, 6); damage > 0; damage--) message[random.Next(message.Length)] = (byte)random.Next(256);
            if (i % 3 == 0) message = message[..random.Next(message.Length)];
            MultiplayerManager.HandleMessageContainer(message);
            MultiplayerManager.HandleRemoteSyncMessageBytes(message);
        }

        Assert.True(float.IsFinite(car.ReceivedPosition.Z));
        Assert.InRange(MultiplayerManager.ReceivedTrafficList?.Vehicles.Count ?? 0, 0, 256);
    }
}
