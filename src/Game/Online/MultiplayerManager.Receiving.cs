/*
 * Turns bytes from the opponent's game into the opponent state that the rest of the game reads.
 * HandleMessageContainer has a race message read as a whole and hands it to the Take method for
 * its type, which checks the values, stores them and raises an event where others have to react at
 * once. States of the opponent's car take a shorter way, straight to its SyncObject. A bot's setup
 * goes through the same Take as a real player's.
 */
using Duneshift.Engine;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>
/// Takes over what the opponent's game says. Another device wrote it: a value that makes no sense falls back to one that does,
/// and nothing of it can stop this game.
/// </summary>
public static partial class MultiplayerManager
{
    private const string TrafficFeature = "traffic";
    private const string LaneFeature = "dir:";
    /// <summary>
    /// In characters. A longer feature is left out altogether, while longer names of cars and
    /// colours are cut to this length.
    /// </summary>
    private const int LongestText = 64;
    private const int HighestScore = 10_000_000;
    private const int HighestVehicleScore = 100;
    private const int ShortestRace = 500;
    private const int LongestRace = 20_000;

    /// <summary>No car is faster, whatever drives it, in m/s.</summary>
    private const float HighestSpeed = 200;

    private const float SecondsBetweenChats = 1;

    /// <summary>
    /// Minus infinity lets the first chat through whatever the clock shows.
    /// </summary>
    private static double m_LastChatRecvTime = double.NegativeInfinity;

    /// <summary>The opponent said something; with the chat's number.</summary>
    public static event Action<int>? ChatReceivedEvent;

    /// <summary>The leader has set the race's length, in metres.</summary>
    public static event Action<int>? RepositionFinishReceivedEvent;

    /// <summary>The leader has set the weather.</summary>
    public static event Action<int>? WeatherReceivedEvent;

    /// <summary>A race message has arrived.</summary>
    internal static void HandleMessageContainer(byte[] bytes)
    {
        // No return is needed here: a damaged message leaves null, which matches no case below. A
        // kind that isn't known ends the same way, but without the log entry.
        if (!RaceMessageReader.TryRead(bytes, out var message)) Log.Info("A damaged race message was dropped");
        switch (message)
        {
            case RaceMessage.Intro intro:
                Take(intro);
                break;
            case RaceMessage.Setup setup:
                Take(setup);
                break;
            case RaceMessage.Traffic traffic:
                ReceivedTrafficList = traffic.Cars;
                break;
            case RaceMessage.Info info:
                Take(info.Command, info.Data);
                break;
            case RaceMessage.GenericData { Number: GenericDataCommand.BeforeCountdown } data:
                // A text that can't be parsed keeps the model from before.
                OpponentBeforeCountdown = BeforeCountdownModel.Parse(data.Text) ?? OpponentBeforeCountdown;
                break;
        }
    }

    /// <summary>A state of the opponent's car has arrived.</summary>
    internal static void HandleRemoteSyncMessageBytes(ReadOnlySpan<byte> bytes)
    {
        // A state that comes while there is no opponent, or no car for them yet, is dropped.
        if (Opponent?.SyncObject.OrNone() is not { } car) return;
        car.Fraction = 0;
        car.ReadFromBytes(bytes);
    }

    /// <summary>A bot is ready with this car.</summary>
    internal static void HandleFakeSetup(string vehicle) => Take(new RaceMessage.Setup(0, vehicle, "", "", 0));

    private static void Take(RaceMessage.Intro intro)
    {
        // An intro replaces the one before. Without this a second one would add its packs and
        // lanes to those of the first.
        ForgetIntro();
        OpponentGameVersionFromIntro = intro.GameVersion;
        foreach (var feature in intro.Features.Where(feature => feature.Length <= LongestText))
        {
            OpponentFeatures.Add(feature);
            if (feature.StartsWith(TrafficFeature, StringComparison.Ordinal)) OpponentTrafficPacks.Add(feature);
            else if (feature.StartsWith(LaneFeature, StringComparison.Ordinal))
            {
                // "dir:101" gives 1, -1, 1. Other characters are skipped, so "dir:1x0" gives 1,
                // -1.
                var lanes = feature[LaneFeature.Length..].Where(lane => lane is '0' or '1');
                OpponentLaneDirections.AddRange(lanes.Select(lane => lane == '1' ? 1 : -1));
            }
        }
    }

    private static void Take(RaceMessage.Setup setup)
    {
        // The race, which knows its stages, may not be loaded yet.
        OpponentStartStage = setup.StartStage;
        OpponentCar = Cut(setup.Vehicle);
        OpponentColor = Cut(setup.VehicleColor);
        m_OpponentCustomization = new CustomizationText(Cut(setup.VehicleCustomization));
        OpponentGameVersion = setup.GameVersion;
        // Set last, when the car and its looks are already in place for whoever sees the opponent
        // as ready.
        OpponentIsReady = true;
    }

    private static void Take(EnCommand command, int data)
    {
        // A command that is unknown, or whose condition fails, matches no case and changes
        // nothing.
        switch (command)
        {
            case EnCommand.RaceAgain:
                OpponentWantsRaceAgain = data == 1;
                break;
            // The number carries the bits of a float, not a rounded time: 1120403456 stands for
            // 100 seconds.
            case EnCommand.Finished when IsPossible(BitConverter.Int32BitsToSingle(data)):
                OpponentFinishedAtTime = BitConverter.Int32BitsToSingle(data);
                break;
            case EnCommand.HitAICar:
                GameManager.Instance?.HitAICarRemote(data);
                break;
            case EnCommand.Score:
                // A score out of range is held to the nearest limit: -5 becomes 0.
                OpponentScore = Math.Clamp(data, 0, HighestScore);
                break;
            // A chat that comes too soon is dropped without moving the time of the last one, so a
            // stream of them still lets one through after each pause of more than a second.
            case EnCommand.Chat when data is >= 0 and < (int)Chat.MAX && Clock.Real - m_LastChatRecvTime > SecondsBetweenChats:
                m_LastChatRecvTime = Clock.Real;
                ChatReceivedEvent?.Invoke(data);
                break;
            case EnCommand.RepositionFinish:
                // A length outside the limits isn't moved to the nearest one but replaced by this
                // game's own race distance; listeners get the value that was stored, not the one
                // sent.
                RepositionFinish = data is >= ShortestRace and <= LongestRace ? data : GameManager.GetRaceDistance();
                RepositionFinishReceivedEvent?.Invoke(RepositionFinish);
                break;
            case EnCommand.VehicleScore:
                OpponentVehicleScore = Math.Clamp(data, 0, HighestVehicleScore);
                break;
            case EnCommand.Weather:
                // A number that names no weather becomes Clear, so listeners can cast it back to
                // the enum.
                OpponentWeather = Enum.IsDefined((Weather)data) ? data : (int)Weather.Clear;
                WeatherReceivedEvent?.Invoke(OpponentWeather.Value);
                break;
        }
    }

    /// <summary>Nobody is at the finish sooner than a car can be.</summary>
    private static bool IsPossible(float raceTime) => float.IsFinite(raceTime) && raceTime > GameManager.GetRaceDistance() / HighestSpeed;

    /// <summary>
    /// Counts characters: a text of 64 stays whole, one of 65 loses its last.
    /// </summary>
    private static string Cut(string text) => text.Length <= LongestText ? text : text[..LongestText];

    /// <summary>
    /// Static events outlive a match and hold on to their listeners. After this call all of those
    /// are gone, and whoever still wants to hear has to subscribe again.
    /// </summary>
    private static void SetDefaultMessages()
    {
        (ChatSentEvent, ChatReceivedEvent, RepositionFinishReceivedEvent, WeatherReceivedEvent) = (null, null, null, null);
        OpponentProfilePictureReceivedEvent = null;
        (m_Writer, m_LastChatRecvTime) = (new RaceMessageWriter(), double.NegativeInfinity);
    }
}
