namespace Duneshift.Pictures;

/// <summary>The garage on a screen of 4:3, a notice still in sight.</summary>
public sealed class GarageTall : GaragePicture
{
    public override int Width => 960;

    protected override void Look(Player player) { }
}
