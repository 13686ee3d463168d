namespace Duneshift.Game.Online;

/// <summary>A player whose card came from the room.</summary>
public sealed class MultiplayerPhotonParticipant(string id, DriverName name, string card, double mostMetresPerSecond) : MultiplayerParticipant(id, name)
{
    public override double MostMetresPerSecond => mostMetresPerSecond;

    protected override PlayerCard Card { get; } = PlayerCard.Parse(card);
}
