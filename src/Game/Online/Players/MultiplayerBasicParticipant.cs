namespace Duneshift.Game.Online;

/// <summary>A player whose card was created by this game.</summary>
public sealed class MultiplayerBasicParticipant(string id, DriverName name, PlayerCard? card = null) : MultiplayerParticipant(id, name)
{
    protected override PlayerCard Card { get; } = card ?? new PlayerCard();
}
