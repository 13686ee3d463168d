namespace Duneshift.Game.Online;

/// <summary>Marks what belongs to the keys of rooms; it holds nothing itself.</summary>
public sealed class RoomTrophyKey;
