/*
 * Turns its object like the body of the player's car and swaps the fog density while its camera
 * draws. The density is shared by the whole scene, so TakeOwnFog saves and replaces it on Drawing,
 * and ReturnSceneFog must put it back on Drawn.
 */
using Duneshift.Engine.Drawing;
using Duneshift.Engine.Scenes;

namespace Duneshift.Game.Vehicles.Cameras;

/// <summary>Shows only the sky. It turns and rolls with the player's car and has its own fog.</summary>
public sealed class SkyCamera : Component
{
    public float FogDensity = 0.01f;

    private VehicleControl? mUserCarVehicleControl;
    private Camera? m_Camera;
    private float m_SceneFogDensity;

    protected override void OnStarted() => mUserCarVehicleControl = IRace.Current?.UserCar?.VehicleControl;

    protected override void OnFrame()
    {
        if (mUserCarVehicleControl.OrNone()?.Body is { Alive: true } body) Object.Rotation = body.Rotation;
    }

    protected override void OnEnabled()
    {
        m_Camera = Get<Camera>();
        if (m_Camera == null) return;
        m_Camera.Drawing += TakeOwnFog;
        m_Camera.Drawn += ReturnSceneFog;
    }

    protected override void OnDisabled()
    {
        // Uses the camera remembered by OnEnabled, so the handlers leave the same one they were
        // added to.
        if (m_Camera == null) return;
        m_Camera.Drawing -= TakeOwnFog;
        m_Camera.Drawn -= ReturnSceneFog;
    }

    private void TakeOwnFog()
    {
        // Read anew at each drawing, so that changes to the scene's fog in between survive.
        m_SceneFogDensity = Surroundings.Current.FogDensity;
        Surroundings.Current.FogDensity = FogDensity;
    }

    private void ReturnSceneFog() => Surroundings.Current.FogDensity = m_SceneFogDensity;
}
