namespace Duneshift.Pictures;

/// <summary>The bet rooms: one with all its trophies won, one half way, one still closed.</summary>
public sealed class Rooms : DuelPicture
{
    protected override void Show(Player player) { }
}
