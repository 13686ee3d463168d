namespace Duneshift.Game.Garage;

/// <summary>What the menus know of the room behind them.</summary>
public sealed partial class IngarageUI
{
    private readonly DoorLabels m_DoorLabels;

    /// <summary>A pointer presses on the room and on nothing before it.</summary>
    public bool IsMouseOverGarage { get; set; }

    /// <summary>When the last press on the room began and ended, on the real clock.</summary>
    public double MouseOverGarageStartTime { get; set; }

    public double MouseOverGarageFinishTime { get; set; }

    /// <summary>Nothing but the bars covers the room, so keys may turn the camera.</summary>
    public bool IsRoomInFront => Screens.Top is not { Transition: ScreenTransition.Modal } && !LevelUpPanel.Shown && !Popup.IsAnyOpen
        && (IsDealerOpen || GarageScreen is GarageScreen.Main or GarageScreen.CarInterior or GarageScreen.Customization);

    /// <summary>The shop shows the dealer's cars, not a page.</summary>
    public bool IsDealerOpen => GarageScreen == GarageScreen.Shop && ShopMainPanel.IsBottomPanelAvailable();

    /// <summary>What is looked at is a car, whose doors the player may open.</summary>
    public bool IsCarInFront => IsRoomInFront && GarageScreen != GarageScreen.Customization;

    public IReadOnlyList<DoorHandleUI> OpenCloseUIs => m_DoorLabels.Doors;

    public DoorHandleUI EnterUI => m_DoorLabels.Enter;

    /// <summary>Puts the labels at the current car; once a frame.</summary>
    public void UpdateHandleUIs() => m_DoorLabels.Update(IsCarInFront ? GarageManager.Instance : null);

    /// <summary>Starts anew at another car.</summary>
    public void ResetUIs() => m_DoorLabels.Reset();
}
