namespace Duneshift.Pictures;

/// <summary>One moment of a race at each quality, the lowest first.</summary>
public sealed class Qualities : RacePicture
{
    protected override void Drive(Player player)
    {
        base.Drive(player);
        foreach (var quality in Enum.GetValues<Quality>())
        {
            QualityManager.Instance.QualityLevel = quality;
            Car.SetMirrorCamActive(SettingsManager.Instance.MirrorsOn);
            player.KeepView();
        }
    }
}
