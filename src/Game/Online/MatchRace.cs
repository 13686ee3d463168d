using Duneshift.Game.Online.Messages;
using Duneshift.Game.Race;

namespace Duneshift.Game.Online;

/// <summary>
/// One race of a match, as both games report it. The opponent's part comes from another device: implausible values are replaced by
/// defaults.
/// </summary>
public sealed class MatchRace
{
    private const int LongestText = 64;
    private const int HighestScore = 10_000_000;
    private const int HighestVehicleScore = 100;
    private const int ShortestRace = 500;
    private const int LongestRace = 20_000;

    private CustomizationText m_Looks = new();

    /// <summary>The opponent's game has loaded the race.</summary>
    public bool HasOpponent { get; private set; }

    /// <summary>In hundredths.</summary>
    public int OpponentVehicleScore { get; private set; }

    /// <summary>The race's length as the leader has set it, in metres; 0 while it hasn't.</summary>
    public int RepositionFinish { get; private set; }

    public MultiplayerTrafficInfo? ReceivedTrafficList { get; private set; }

    /// <summary>The opponent's car is known, and its player ready to race.</summary>
    public bool OpponentIsReady { get; private set; }

    public string OpponentCar { get; private set; } = "";

    public string OpponentColor { get; private set; } = "";

    public string OpponentSkin => m_Looks.Skin;

    public int OpponentHorn => m_Looks.Horn;

    public byte OpponentStartStage { get; private set; }

    /// <summary>As the leader has set it; none while it hasn't.</summary>
    public Weather? OpponentWeather { get; private set; }

    /// <summary>The opponent waits for the countdown.</summary>
    public BeforeCountdownModel? OpponentBeforeCountdown { get; private set; }

    /// <summary>The opponent's race time; 0 until then.</summary>
    public float OpponentFinishedAtTime { get; private set; }

    public int OpponentScore { get; private set; }

    /// <summary>The opponent is over the line, or was stopped because the player had been there before.</summary>
    public bool HasOpponentEnded { get; private set; }

    public bool UserWantsRaceAgain { get; internal set; }

    public bool OpponentWantsRaceAgain { get; private set; }

    internal void Hear(RaceMessage message)
    {
        switch (message)
        {
            case RaceMessage.Setup setup:
                (OpponentCar, OpponentColor) = (Cut(setup.Vehicle), Cut(setup.VehicleColor));
                m_Looks = new CustomizationText(Cut(setup.VehicleCustomization));
                // Not checked here: the race, which knows its stages, may not be loaded yet.
                (OpponentStartStage, OpponentIsReady) = (setup.StartStage, true);
                break;
            case RaceMessage.Traffic traffic:
                ReceivedTrafficList = traffic.Cars;
                break;
            case RaceMessage.GenericData { Number: GenericDataCommand.BeforeCountdown } data:
                OpponentBeforeCountdown = BeforeCountdownModel.Parse(data.Text) ?? OpponentBeforeCountdown;
                break;
            case RaceMessage.Info info:
                Hear(info.Command, info.Data);
                break;
        }
    }

    /// <summary>
    /// False for a time in which none of the opponent's cars can have reached the finish. Then the race goes on, and the services compare
    /// what both games report.
    /// </summary>
    private bool IsPossible(float raceTime)
    {
        var way = MultiplayerManager.IamLeader || RepositionFinish == 0 ? GameManager.GetRaceDistance() : RepositionFinish;
        return float.IsFinite(raceTime) && MultiplayerManager.Opponent is { } opponent && raceTime * opponent.MostMetresPerSecond >= way;
    }

    private void Hear(EnCommand command, int data)
    {
        switch (command)
        {
            case EnCommand.VehicleScore:
                (HasOpponent, OpponentVehicleScore) = (true, Math.Clamp(data, 0, HighestVehicleScore));
                break;
            case EnCommand.RepositionFinish:
                // In races for a stake, the bet room sets the distance.
                RepositionFinish = !MultiplayerManager.IsBetSystemActive && data is >= ShortestRace and <= LongestRace ? data : GameManager.GetRaceDistance();
                break;
            case EnCommand.Weather:
                OpponentWeather = Enum.IsDefined((Weather)data) ? (Weather)data : Weather.Clear;
                break;
            case EnCommand.Finished when IsPossible(BitConverter.Int32BitsToSingle(data)):
                OpponentFinishedAtTime = BitConverter.Int32BitsToSingle(data);
                break;
            case EnCommand.Score:
                (OpponentScore, HasOpponentEnded) = (Math.Clamp(data, 0, HighestScore), true);
                break;
            case EnCommand.RaceAgain:
                OpponentWantsRaceAgain = data == 1;
                break;
        }
    }

    private static string Cut(string text) => text.Length <= LongestText ? text : text[..LongestText];
}
