/*
 * Switches a traffic car's indicators, stop lights and far lights, and fades its lamps with
 * distance. HandleUpdate calls Blink, ShowStopLights and FadeLamps in each frame, while LookAhead
 * triggers the far lights. On models with textures, indicators and stop light share the one glow
 * map of mMaterial, so the stop light gives way while a signal is set. TakeOwnMaterial has to run
 * before anything can glow, and CreateLights fills the lists that flashing and fading go through.
 */
using Duneshift.Engine;
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;

namespace Duneshift.Game.Vehicles.Traffic;

/// <summary>
/// Lights are drawn by glowing parts of the body's texture, or by objects on models without such textures. The signals
/// are named as the driver sees them.
/// </summary>
public sealed partial class CarAI
{
    private static readonly PropertyId m_Glow = "Glow";
    private static readonly PropertyId m_GlowMap = "GlowMap";

    private const float BlinkTime = 0.25f;

    /// <summary>The glare of the low beam, relative to the high beam.</summary>
    private const float DippedBeam = 0.16f;

    private readonly List<SceneObject> m_FrontFarLights = [];
    private readonly List<(LensFlare Flare, float Brightness)> m_Lamps = [];
    private bool m_FlashingFarLights;
    private bool m_BlinksOn;
    private double m_NextBlink;
    private bool mSignalLeft;
    private bool mSignalRight;
    private bool mSignalAll;
    private Material? mMaterial;
    /// <summary>
    /// The texture last put into the glow map. It is kept while the glow is off.
    /// </summary>
    private Texture? mLastEmissionTexture;

    public bool IsLeftSignalOn() => mSignalLeft || mSignalAll;

    public bool IsRightSignalOn() => mSignalRight || mSignalAll;

    /// <summary>Prepares the car's look for the race.</summary>
    public void SetupMaterial()
    {
        if (mMaterial == null) return;
        IRace.Current?.QualityMaterials.Add(mMaterial);
        SetEmisiveLights(null, false);
    }

    /// <summary>Shows the indicators in their present state of blinking.</summary>
    public void LightSignals(bool leftOn, bool rightOn)
    {
        if (BothSignalTexture != null && LeftSignalTexture != null && RightSignalTexture != null)
        {
            // With neither side on, only the glow goes off and the map stays. The stop light's
            // texture is left alone, since ShowStopLights decides about its glow.
            if (leftOn && rightOn) SetEmisiveLights(BothSignalTexture, true);
            else if (leftOn) SetEmisiveLights(LeftSignalTexture, true);
            else if (rightOn) SetEmisiveLights(RightSignalTexture, true);
            else if (mLastEmissionTexture != StopLightTexture) SetEmisiveLights(mLastEmissionTexture, false);
            return;
        }

        SetActive(LeftSignalLight, leftOn);
        SetActive(RightSignalLight, rightOn);
    }

    /// <summary>
    /// Sets the glow at every call, but the map only when the texture changes. Without an own
    /// material it does nothing.
    /// </summary>
    public void SetEmisiveLights(Texture? texture, bool on)
    {
        if (mMaterial == null) return;
        mMaterial.Set(m_Glow, on ? Vector4.One : Vector4.Zero);
        if (texture != mLastEmissionTexture) mMaterial.Set(m_GlowMap, texture);
        mLastEmissionTexture = texture;
    }

    protected override void OnDestroyed()
    {
        if (mMaterial != null) IRace.Current?.QualityMaterials.Remove(mMaterial);
    }

    private static void SetActive(SceneObject? light, bool on)
    {
        if (light.Exists()) light.Active = on;
    }

    /// <summary>
    /// Copies the material, since a glow set on a shared one would show on every car that uses it.
    /// </summary>
    private void TakeOwnMaterial()
    {
        if (Material == null) return;
        mMaterial = Material.Copy();
        foreach (var renderer in Renderers) renderer.SetMaterial(0, mMaterial);
    }

    private void CreateLights()
    {
        var resources = ResourceManager.Instance.GameResources;
        var night = RaceContext.DayStatus == DayStatus.Night;
        if (FrontLightsParent.Exists() && resources.FrontFarLightPrefab is { } farLight)
        {
            foreach (var place in FrontLightsParent.Children)
            {
                // The far lights are created by day too, but stay off until Flash. The low beam is
                // a second lamp from the same template, only at night.
                m_FrontFarLights.Add(AddLamp(farLight, place, 1, active: false));
                if (night) AddLamp(farLight, place, DippedBeam);
            }
        }

        if (!night || resources.BackLightPrefab is not { } backLight) return;
        foreach (var place in Object.Find("BackLights")?.Children ?? []) AddLamp(backLight, place, 1);
    }

    /// <summary>
    /// Notes the full brightness beside the flare, because FadeLamps computes from it anew each
    /// time instead of dimming the present value further.
    /// </summary>
    private SceneObject AddLamp(SceneObject template, SceneObject place, float brightness, bool active = true)
    {
        var lamp = template.Copy(place);
        lamp.Active = active;
        if (lamp.Get<LensFlare>() is { } flare) m_Lamps.Add((flare, brightness));
        return lamp;
    }

    /// <summary>
    /// Fades the lamps before the car is removed from the road, since they would suddenly go out in the player's mirrors
    /// otherwise.
    /// </summary>
    private void FadeLamps(float metresBehind)
    {
        // Full up to 30 metres behind the player and dark from 50: at 40, (50 - 40) / 20 gives
        // 0.5. Cars ahead have a negative distance, which is clamped to 1.
        var share = Maths.Clamp01((LeftBehind - metresBehind) / 20);
        foreach (var (flare, brightness) in m_Lamps) flare.Brightness = brightness * share;
    }

    /// <summary>Switches off all lights, which may still be on from the pooled car's last use.</summary>
    private void ResetLights()
    {
        mSignalLeft = mSignalRight = mSignalAll = false;
        // If Flash didn't reach its end, a flag left set would keep FlashFarLights from ever
        // starting it again.
        m_FlashingFarLights = false;
        foreach (var light in m_FrontFarLights) light.Active = false;
        SetActive(StopLights, false);
        (m_BlinksOn, m_NextBlink) = (false, 0);
    }

    private void Blink()
    {
        if (Clock.Now < m_NextBlink) return;
        // Counts from now, so a long frame delays the blinking instead of causing several quick
        // changes.
        m_NextBlink = Clock.Now + BlinkTime;
        m_BlinksOn = !m_BlinksOn;
        LightSignals(m_BlinksOn && IsLeftSignalOn(), m_BlinksOn && IsRightSignalOn());
    }

    private void ShowStopLights()
    {
        if (StopLightTexture == null)
        {
            SetActive(StopLights, mRayHit);
            return;
        }

        SetActive(StopLights, false);
        if (!IsLeftSignalOn() && !IsRightSignalOn()) SetEmisiveLights(StopLightTexture, mRayHit);
    }

    private void FlashFarLights()
    {
        // LookAhead calls this in every physics step while the player is seen ahead. Without the
        // flag, routines would pile up and switch off each other's lights.
        if (!m_FlashingFarLights) StartRoutine(Flash());
    }

    private IEnumerator<Wait?> Flash()
    {
        m_FlashingFarLights = true;
        foreach (var light in m_FrontFarLights) light.Active = true;
        yield return Wait.Seconds(1.5f);
        foreach (var light in m_FrontFarLights) light.Active = false;
        m_FlashingFarLights = false;
    }

    private void SetupShadow()
    {
        var night = RaceContext.DayStatus == DayStatus.Night;
        SetActive(NormalShadow, !night);
        SetActive(SimpleShadow, night);
    }
}
