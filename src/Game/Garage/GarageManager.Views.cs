using Duneshift.Engine.Drawing;

namespace Duneshift.Game.Garage;

/// <summary>The views of the room: around a car and from its seat.</summary>
public sealed partial class GarageManager
{
    public VirtualCamera CarOrbitCam => Cameras.CarOrbitCam;

    public double LastCameraControlTime => m_Control.LastCameraControlTime;

    public void ChangeCam(VirtualCamera camera, float blend) => Cameras.Change(camera, blend);

    public bool IsInsideCar() => Cameras.IsInsideCar;

    public void EnterInsideCar()
    {
        // During the flight to another garage there is no car to sit in.
        if (!m_Flight.IsUnderWay && SitDown()) IngarageUI.Instance?.ChangeScreen(GarageScreen.CarInterior, ScreenTransition.Push);
    }

    /// <summary>False when the car has no seat to look from.</summary>
    public bool SitDown() => m_Seat.Enter(CurrentCar);

    public void ExitInsideCar()
    {
        if (CurrentCar != null) m_Seat.Exit();
    }

    public void ToggleEnterCar()
    {
        if (IsInsideCar()) ExitInsideCar();
        else EnterInsideCar();
    }

    public void RotateCarInsideView(float dx) => m_Seat.Rotate(dx);

    /// <summary>Shows the current car at once from the front, and nothing else.</summary>
    public void CutToCar()
    {
        var place = m_Cars.Slots[CurrentCarSlotIndex];
        m_Flight.Cancel();
        ShowAlone(1);
        m_Orbit.Face();
        m_Orbit.Focus(place.Position, place.Forward, 0);
        Cameras.Cut();
    }

    /// <param name="share">From 0 for the usual view, with room for the menus, to 1 for the car alone.</param>
    public void ShowAlone(float share) => m_Orbit.Aloneness = share;

    public void ResetZoomLimits() => m_Orbit.ResetZoomLimits();
}
