using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Sounds;
using Duneshift.Engine.Time;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Customization;
using Duneshift.Game.Online.Bots;
using Duneshift.Game.Online;
using Duneshift.Game.Vehicles;
using Duneshift.Game.Vehicles.Remote;

namespace Duneshift.Game.Race.Duels;

/// <summary>
/// The opponent's cars in a race of two: the one that the player sees, and for a bot also a hidden one that it drives. The visible
/// car follows the states it receives, from a person or a bot alike.
/// </summary>
public sealed class OpponentCars
{
    private const int FramesBetweenFades = 2;

    /// <summary>Strong bots have these upgrades.</summary>
    private const int PowerfulLevel = 4;

    private const float OpacityAfterCrash = 0.4f;
    private const float SecondsToRecover = 3;

    private float m_MinGhostDistance;
    private float m_MaxGhostDistance;

    public Vector3 InitialPosition { get; set; }

    /// <summary>The car that shows the opponent.</summary>
    public RemoteCar? Shown { get; private set; }

    /// <summary>The car that a bot drives.</summary>
    public GameCar? Bot { get; private set; }

    /// <summary>Puts a bot's car on the road.</summary>
    public void CreateFakeOpponent(Scene scene, Match match)
    {
        var cars = VehicleRepository.Instance;
        if (match.Bot is not { } data) return;
        if (cars.CreateCar(cars.GetCreatableCarName(data.VehicleId)) is not { } car) return;
        // Only the bot controls the car, and it needs neither wipers nor a driver.
        car.Enabled = false;
        scene.Add(car.Object);
        if (car.VehicleControl is not { } drivetrain) return;
        drivetrain.AutomaticTransmission = true;
        UpgradeManager.ApplyNewUpgradeSystem(car, match.Opponent?.CustomData?.VehicleData);
        if (data.VP == VehiclePower.Powerful)
        {
            drivetrain.UpgradeTopSpeed(PowerfulLevel);
            drivetrain.UpgradeAcceleration(PowerfulLevel);
        }

        drivetrain.PrepareStart();
        car.Position = InitialPosition;
        var state = car.Object.Add<VehicleSync>(sync => sync.LocalPlayer = true);
        if (match.FakeOpponent is { } bot) bot.SyncObject = state;
        Hide(car);
        car.Object.Add<OpponentAI>().SetSkill(data);
        Bot = car;
    }

    /// <summary>Puts the car that shows the opponent beside the player's, nose by nose.</summary>
    public bool CreateNetworkOpponent(GameCar player, Match match)
    {
        if (VehicleRepository.Instance.CreateRemoteVehicle(match.Race.OpponentCar) is not { } state) return false;
        player.Object.Scene!.Add(state.Object);
        if (match.Opponent is { } opponent) opponent.SyncObject = state;
        if (state.Get<RemoteCar>() is not { } car) return false;
        // The full model wears the same, so it must be there first.
        car.ShowNiceCar(true);
        Dress(car, match);
        car.OpponentOffset = car.FrontOffset - player.FrontOffset;
        car.Object.Position = InitialPosition - new Vector3(0, 0, car.OpponentOffset);
        Shown = car;
        var config = Config.Instance;
        if (!config.GetGhostingActive()) return true;
        car.PrepareGhost();
        (m_MinGhostDistance, m_MaxGhostDistance) = (config.GetMinGhostDistance(), config.GetMaxGhostDistance());
        return true;
    }

    /// <summary>
    /// Makes the opponent's car more transparent the nearer it is, so that the player can see the road. After a crash too, since
    /// traffic drives through it until it is going again.
    /// </summary>
    public void Fade(Vector3 player, float secondsSinceCrash)
    {
        if (m_MaxGhostDistance <= 0 || Clock.Frame % FramesBetweenFades != 0 || !Shown.Exists()) return;
        var way = Vector3.Abs(Shown.Object.Position - player);
        Shown.Opacity = MathF.Min(
            Maths.InverseLerp(m_MinGhostDistance, m_MaxGhostDistance, way.X + way.Z),
            Maths.Lerp(OpacityAfterCrash, 1, Maths.InverseLerp(SecondsToRecover, SecondsToRecover + 0.5f, secondsSinceCrash)));
    }

    /// <summary>Makes the car opaque again, since the player needn't see the road behind it any more.</summary>
    public void ShowWhole()
    {
        if (m_MaxGhostDistance > 0 && Shown.Exists()) Shown.Opacity = 1;
    }

    private static void Dress(RemoteCar car, Match match)
    {
        // A bot says nothing of its paint, but its card showed the car.
        var colors = ColorManager.Instance;
        var shown = match.Opponent?.CustomData?.VehicleData.Color;
        if ((colors.GetColorInfo(match.Race.OpponentColor) ?? colors.GetColorInfo(shown)) is { } color) car.SetBodyColorInfo(color);
        car.SetBodySkin(SkinManager.Instance.GetSkinInfo(match.Race.OpponentSkin));
        if (match.Opponent?.Name.Plain is { Length: > 0 } name) car.SetLicensePlate(name);
        var horns = HornRepository.Instance;
        car.SetHorn((horns.GetHornInfo(match.Race.OpponentHorn) ?? horns.DefaultHorn)?.HornAudio);
    }

    /// <summary>Makes the bot's own car invisible, silent and intangible.</summary>
    private static void Hide(GameCar car)
    {
        if (car.Collider.Exists()) car.Collider.Enabled = false;
        if (car.MirrorCam.Exists()) car.MirrorCam.Object.Active = false;
        foreach (var renderer in car.Object.GetAllBelow<Renderer>()) renderer.Enabled = false;
        foreach (var source in car.Object.GetAllBelow<SoundSource>()) source.Enabled = false;
        foreach (var part in (ReadOnlySpan<SceneObject?>)[car.InGarageCar, car.InGameCar, car.HandsParent, car.InterriorCamera])
            if (part.Exists()) part.Active = false;
    }
}
