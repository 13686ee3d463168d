namespace Duneshift.Game.Online.Messages;

/// <summary>The messages between two players' games.</summary>
public abstract record RaceMessage
{
    private RaceMessage() { }

    /// <summary>The first message: the features of the sender's game.</summary>
    public sealed record Intro(int GameVersion, IReadOnlyList<string> Features) : RaceMessage;

    /// <summary>The sender's car, and that it is ready to race.</summary>
    /// <param name="StartStage">Of the map; the leader's choice.</param>
    public sealed record Setup(byte StartStage, string Vehicle, string VehicleColor, string VehicleCustomization, int GameVersion)
        : RaceMessage;

    public sealed record Traffic(MultiplayerTrafficInfo Cars) : RaceMessage;

    public sealed record Info(EnCommand Command, int Data) : RaceMessage;

    public sealed record GenericData(GenericDataCommand Number, string Text) : RaceMessage;
}
