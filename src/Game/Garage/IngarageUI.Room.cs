using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>The state of the room behind the menus.</summary>
public sealed partial class IngarageUI
{
    private readonly DoorLabels m_DoorLabels;

    /// <summary>Whether a pointer presses on the room, not on an element in front of it.</summary>
    public bool IsMouseOverGarage { get; set; }

    /// <summary>When the last press on the room began and ended, on the real clock.</summary>
    public double MouseOverGarageStartTime { get; set; }

    public double MouseOverGarageFinishTime { get; set; }

    /// <summary>Whether a window or a video covers the present screen.</summary>
    public bool IsCovered => Screens.Top is { Transition: ScreenTransition.Modal } || LevelUpPanel.Shown || Popup.IsAnyOpen
        || AdManager.Instance.IsShowing;

    /// <summary>Whether only the bars cover the room, so that keys may turn the camera.</summary>
    public bool IsRoomInFront => !IsCovered
        && (IsDealerOpen || GarageScreen is GarageScreen.Main or GarageScreen.CarInterior or GarageScreen.Customization);

    /// <summary>Whether nothing lies in front of the first screen.</summary>
    private bool IsFirstScreenFree => GarageScreen == GarageScreen.Main && IsRoomInFront && MissionPanel.Closed && !GiftReveal.Shown;

    /// <summary>Whether the shop shows the dealer's cars, not another page.</summary>
    public bool IsDealerOpen => GarageScreen == GarageScreen.Shop && ShopMainPanel.IsBottomPanelAvailable();

    /// <summary>Whether a car is shown whose doors the player can open.</summary>
    public bool IsCarInFront => IsRoomInFront && GarageScreen != GarageScreen.Customization;

    public IReadOnlyList<DoorHandleUI> OpenCloseUIs => m_DoorLabels.Doors;

    public DoorHandleUI EnterUI => m_DoorLabels.Enter;

    /// <summary>Puts the labels at the current car; once a frame.</summary>
    public void UpdateHandleUIs() => m_DoorLabels.Update(IsCarInFront ? GarageManager.Instance : null);

    /// <summary>Resets the labels for another car.</summary>
    public void ResetUIs() => m_DoorLabels.Reset();
}
