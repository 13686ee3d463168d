using Duneshift.Game.Online.Connections;
using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>The messages from the race to the opponent.</summary>
public static partial class MultiplayerManager
{
    private static readonly RaceMessageWriter m_Writer = new();

    /// <summary>Raised when the player has sent a chat message, with its number.</summary>
    public static event Action<int>? ChatSentEvent;

    /// <summary>Reports that the car is chosen and loaded, so that the opponent can show it.</summary>
    /// <param name="customValues">"s" for the skin's name, "h" for the horn's number.</param>
    /// <param name="startStage">The leader's choice; else 0.</param>
    public static void Ready(string vehicle, string color, IReadOnlyDictionary<string, string>? customValues, byte startStage) =>
        Send(new RaceMessage.Setup(startStage, vehicle, color, CustomizationText.Write(customValues), GameManager.GameVersion));

    public static void SendTrafficInfo(MultiplayerTrafficInfo trafficInfo) => Send(new RaceMessage.Traffic(trafficInfo));

    /// <summary>The first message of a race's start, also of a rematch.</summary>
    public static void SendVehicleScore(int score)
    {
        if (Match != null) WaitForStart(Match);
        SendFlatInfo(EnCommand.VehicleScore, score);
    }

    /// <summary>The last message before the countdown: who has sent it takes part in the race.</summary>
    public static void SendBeforeCountdown(BeforeCountdownModel model)
    {
        Send(new RaceMessage.GenericData(GenericDataCommand.BeforeCountdown, model.ToJson()));
        Match?.Connection.SendRaceStep(RaceStep.Countdown);
    }

    public static void SendRepositionFinish(int distance) => SendFlatInfo(EnCommand.RepositionFinish, distance);

    public static void SendWeather(Weather weather) => SendFlatInfo(EnCommand.Weather, (int)weather);

    /// <param name="instanceId">The traffic car's place in the leader's list.</param>
    public static void SendHitAICar(int instanceId) => SendFlatInfo(EnCommand.HitAICar, instanceId);

    public static void SendChat(int chat)
    {
        SendFlatInfo(EnCommand.Chat, chat);
        ChatSentEvent?.Invoke(chat);
    }

    /// <summary>Reports that the player has finished.</summary>
    /// <param name="time">In seconds since the start.</param>
    public static void Finish(float time)
    {
        SendFlatInfo(EnCommand.Finished, BitConverter.SingleToInt32Bits(time));
        SendScore(GameManager.Instance?.Score ?? 0);
    }

    /// <summary>Ends the player's race, also when the opponent was first.</summary>
    public static void SendScore(int score)
    {
        SendFlatInfo(EnCommand.Score, score);
        Match?.Connection.SendRaceStep(RaceStep.Finished);
    }

    public static void RaceAgain()
    {
        Match?.Race.UserWantsRaceAgain = true;
        SendFlatInfo(EnCommand.RaceAgain, 1);
        // By now the last race counts too.
        if (Opponent is { } opponent) FetchCareer(opponent);
    }

    /// <summary>The state of the player's car; to be sent ten times a second.</summary>
    public static void SendSyncMessage(ushort frameCount) => Match?.Connection.SendSyncMessage(frameCount);

    internal static byte[] GenerateFlatInfoBytes(EnCommand command, int data) => m_Writer.Write(new RaceMessage.Info(command, data));

    private static void SendFlatInfo(EnCommand command, int data) => Send(new RaceMessage.Info(command, data));

    private static void Send(RaceMessage message) => Match?.Connection.SendMessageBytes(m_Writer.Write(message));
}
