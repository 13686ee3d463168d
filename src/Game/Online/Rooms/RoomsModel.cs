namespace Duneshift.Game.Online;

/// <summary>The bet rooms.</summary>
public sealed class RoomsModel
{
    public List<RoomModel> ROOMS { get; set; } = [];
}
