namespace Duneshift.Game.Online;

/// <summary>A player whose card came from the room.</summary>
public sealed class MultiplayerPhotonParticipant(string id, DriverName name, string card) : MultiplayerParticipant(id, name)
{
    protected override PlayerCard Card { get; } = PlayerCard.Parse(card);
}
