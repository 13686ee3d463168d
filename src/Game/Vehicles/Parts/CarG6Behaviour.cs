using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Parts;

/// <summary>The brake light and the glare of a car's lamps.</summary>
[Order(10)]
public sealed class CarG6Behaviour : Component
{
    private const float BrakeIntensity = 3;

    /// <summary>How much brighter the glare is on a dark road than in the lit garage.</summary>
    private const float AtNight = 30;

    /// <inheritdoc cref="AtNight"/>
    private const float AtDusk = 12;

    private static readonly PropertyId m_Intensity = "_Intensity";
    private static readonly Vector3 m_White = Vector3.One;
    private static readonly Vector3 m_Red = new(1, 0.02f, 0.01f);

    public LensFlare? LightRearLeft;
    public LensFlare? LightRearRight;
    public LensFlare? LightFrontLeft;
    public LensFlare? LightFrontRight;
    public Renderer? Renderer;
    public int TargetBrakeMaterialIndexOnRenderer;
    public float ShineValue = 15;
    public float ShinelessValue = 1;

    /// <summary>How much brighter the headlights dazzle for a moment in the garage.</summary>
    [NotTemplateData]
    public float Glare { get; set; } = 1;

    private Material? mBrakeMaterial;
    private GameCar? mCar;

    protected override void OnStarted()
    {
        mCar = Get<GameCar>();
        if (Renderer.Exists() && TargetBrakeMaterialIndexOnRenderer < Renderer.Materials.Length)
            mBrakeMaterial = Renderer.OwnMaterial(TargetBrakeMaterialIndexOnRenderer);
    }

    protected override void OnFrame()
    {
        if (mCar == null) return;
        var brakes = mCar.BrakeInput > 0;
        mBrakeMaterial?.Set(m_Intensity, brakes ? BrakeIntensity : 0);
        var rear = brakes ? ShineValue : ShinelessValue;
        Shine(LightFrontLeft, ShineValue * Glare);
        Shine(LightFrontRight, ShineValue * Glare);
        Shine(LightRearLeft, rear);
        Shine(LightRearRight, rear);
        if (LightRearRight.Exists()) LightRearRight.Color = mCar.ThrottleInput < 0 ? m_White : m_Red;
    }

    private static void Shine(LensFlare? flare, float brightness)
    {
        if (!flare.Exists()) return;
        // By day the lamps don't dazzle.
        if (IRace.Current != null) brightness *= RaceContext.DayStatus switch { DayStatus.Night => AtNight, DayStatus.Evening => AtDusk, _ => 0 };
        flare.Brightness = brightness;
    }
}
