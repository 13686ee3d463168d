using Duneshift.Engine;
using Duneshift.Engine.Physics;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Tweens;
using Duneshift.Game.Backend;
using Duneshift.Game.Customization;
using Duneshift.Game.Vehicles.Sounds;
using Duneshift.Game.Vehicles.Traffic;

namespace Duneshift.Game.Vehicles;

public sealed partial class GameCar
{
    private static readonly uint m_TrafficLayer = CollisionLayers.Mask(Layers.CarAI);

    /// <summary>The target of the hand that presses the horn, and its positions.</summary>
    public SceneObject? HornHandTarget;
    public SceneObject? HandHornReleaseParent;
    public SceneObject? HandHornPressParent;
    public SceneObject? HornHandAtSteeringWheelParent;

    private Routine? m_HornRoutine;

    /// <summary>Whether the horn has just sounded, for which the headlights flash.</summary>
    public bool IsHorn { get; private set; }

    /// <summary>Sounds the horn. A car close ahead usually makes room.</summary>
    public void Horn()
    {
        if (HornSound.Exists() && SettingsManager.Instance.SfxOn) HornSound.Play();
        m_HornRoutine?.Stop();
        // The opponent hears every press, also one that comes before the last has ended.
        IsHorn = false;
        m_HornRoutine = StartRoutine(PressHorn());
        Hands?.AnimateHorn();

        if (RaceContext.Kind.IsDuel() || Chance.Value >= 0.8f) return;
        if (RoadPhysics.Ray(Position with { Y = 1 }, Vector3.UnitZ, 20, m_TrafficLayer, out var ahead))
            ahead.Collider.Object.GetAbove<CarAI>()?.SelectTargetLaneIfSuitable(true);
    }

    /// <summary>The horn that the player has equipped, if it is on this device.</summary>
    private void ChooseHorn()
    {
        HornSound ??= new SceneObject("Horn", Object).Add<SoundSource>();
        // The engine gets quieter instead of the horn louder.
        (HornSound.Volume, HornSound.Covers, HornSound.CoversBy) = (0.8f, DrivingNoise.Group, 6);
        var horns = HornRepository.Instance;
        var horn = horns.GetHornInfo(OnlineServicePF.MyHornChoice) ?? horns.DefaultHorn;
        HornSound.Sound = horn?.HornAudio ?? HornSound.Sound;
    }

    /// <summary>The hand comes over the horn, presses it, and the headlights flash along.</summary>
    private IEnumerator<Wait?> PressHorn()
    {
        var hasHand = HornHandTarget.Exists() && HandHornReleaseParent.Exists() && HandHornPressParent.Exists()
            && HornHandAtSteeringWheelParent.Exists();
        if (hasHand)
        {
            foreach (var wait in MoveHand(HornHandTarget!, HandHornReleaseParent!, 6, Ease.OutCirc)) yield return wait;
            foreach (var wait in MoveHand(HornHandTarget!, HandHornPressParent!, 6, Ease.OutCubic)) yield return wait;
        }

        IsHorn = true;
        Headlights = true;
        yield return Wait.Seconds(0.4f);
        Headlights = RaceContext.DayStatus == DayStatus.Night;
        IsHorn = false;
        if (!hasHand) yield break;
        foreach (var wait in MoveHand(HornHandTarget!, HandHornReleaseParent!, 3, Ease.OutCirc)) yield return wait;
        yield return Wait.Seconds(0.3f);
        foreach (var wait in MoveHand(HornHandTarget!, HornHandAtSteeringWheelParent!, 3, Ease.OutCirc)) yield return wait;
    }
}
