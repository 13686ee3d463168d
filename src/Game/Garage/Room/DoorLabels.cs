using Duneshift.Engine.Drawing;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Scenes;
using Duneshift.Engine.Time;
using Duneshift.Game.Vehicles;

namespace Duneshift.Game.Garage;

/// <summary>The labels at the current car: one at the nearer door, and one at the seat while the doors are open.</summary>
[Order(AfterCameras)]
public sealed class DoorLabels : Element
{
    private const int AfterCameras = 1001;

    /// <summary>The labels' texts are updated at most this often.</summary>
    private const int FramesBetweenLooks = 5;

    private readonly DoorHandleUI[] m_Doors;
    private bool m_IsNewCar;

    public DoorLabels()
    {
        Anchor = Anchor.Fill;
        Children = [.. m_Doors = [new DoorHandleUI(), new DoorHandleUI()], Enter = new DoorHandleUI()];
        Enter.SetText(DoorHandleType.Enter);
    }

    public IReadOnlyList<DoorHandleUI> Doors => m_Doors;

    public DoorHandleUI Enter { get; }

    public void Reset()
    {
        foreach (var label in m_Doors) label.Shown = true;
        Enter.Shown = false;
        m_IsNewCar = true;
    }

    public void Update(GarageManager? garage)
    {
        if (garage?.CurrentCar is not { } car || garage.IsInsideCar())
        {
            Hide();
            return;
        }

        if (!m_IsNewCar && Clock.Frame % FramesBetweenLooks != 0) return;
        m_IsNewCar = false;
        Choose(car, garage.CarOrbitCam);
    }

    /// <summary>Follows the car once the camera has moved.</summary>
    protected override void OnLateFrame()
    {
        if (GarageManager.Instance is not { CurrentCar: { } car } garage) return;
        var eye = garage.Cameras.Main;
        for (var i = 0; i < m_Doors.Length; i++)
        {
            if (car.DoorHandles.ElementAtOrDefault(i).OrNone() is { } handle) m_Doors[i].PlaceAt(handle.Position, eye);
            else m_Doors[i].Shown = false;
        }

        if (car.EnterInsideHandle.OrNone() is { } seat) Enter.PlaceAt(seat.Position, eye);
        else Enter.Shown = false;
    }

    private void Choose(GameCar car, VirtualCamera eye)
    {
        var isOpen = car.IsInviting;
        Enter.Shown = isOpen && car.EnterInsideHandle.Exists();
        Enter.SetText(DoorHandleType.Enter);
        if (car.DoorHandles.Count != m_Doors.Length) return;
        var nearest = Vector3.DistanceSquared(car.DoorHandles[1].Position, eye.Object.Position)
            < Vector3.DistanceSquared(car.DoorHandles[0].Position, eye.Object.Position) ? 1 : 0;
        for (var i = 0; i < m_Doors.Length; i++)
        {
            m_Doors[i].SetText(isOpen ? DoorHandleType.Close : DoorHandleType.Open);
            m_Doors[i].Shown = i == nearest;
        }
    }

    private void Hide()
    {
        foreach (var label in m_Doors) label.Shown = false;
        Enter.Shown = false;
    }
}
