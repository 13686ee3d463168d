using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Race;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Garage;

/// <summary>Handles the main button of each screen, if the present choice is possible.</summary>
internal sealed class NextStep(IngarageUI ui)
{
    private static bool IsCarReady =>
        GarageManager.Instance?.CurrentCar is { } car && VehicleRepository.Instance.GetCarInfo(car.Object.Name) is { Ready: true };

    /// <summary>False right after a screen opens, so that a double click doesn't choose something the player hasn't seen yet.</summary>
    private bool IsChoiceSeen => ui.GarageScreen switch
    {
        GarageScreen.ModeSelection => ui.GameModePanel.Shown,
        GarageScreen.MapSelection => ui.MapSelectPanel.Shown,
        GarageScreen.ChallengeMode => ui.ChallengeModePanel.Shown,
        GarageScreen.BetModeSelection => ui.MultiBetPanel.Shown,
        GarageScreen.Shop => ui.ShopMainPanel.Shown,
        _ => true,
    };

    public void Take()
    {
        if (!IsChoiceSeen) return;
        var isTaken = ui.GarageScreen switch
        {
            GarageScreen.Main => OpenModes(),
            GarageScreen.ModeSelection => LeaveModes(),
            GarageScreen.MapSelection => LeaveMaps(),
            GarageScreen.ChallengeMode => LeaveLadder(),
            GarageScreen.BetModeSelection => EnterRoom(),
            GarageScreen.Shop => TakeCar(),
            _ => true,
        };
        if (isTaken) SoundManager.Instance.PlayButtonClick();
        else SoundManager.Instance.Play(MenuSound.Locked);
    }

    private bool OpenModes()
    {
        ui.Tutorial.OnNextPressed();
        if (Config.Instance.GetSoftTutorialActive() && Registry.SoftTutorialStep == SoftTutorialStep.Race)
            Analytics.Instance.SendFunnelEventV3(FunnelEventV3.gamemode_open);
        return Open(GarageScreen.ModeSelection);
    }

    private bool TakeCar()
    {
        if (ui.TestDrive.IsOpen) return ui.TestDrive.Start();
        ui.CarSale.TryBuyCurrentCar();
        return true;
    }

    private bool LeaveModes()
    {
        if (!GameManager.IsEndless && !ui.CheckVersion(OnlineServicePF.MultiplayerRequiredVersion)) return false;
        if (ui.GameModePanel.LockedCheck()) return false;
        return RaceContext.Kind switch
        {
            RaceKind.Endless => Open(GarageScreen.MapSelection),
            RaceKind.Challenge => Open(GarageScreen.ChallengeMode),
            RaceKind.Duel => LookForOpponent(),
            RaceKind.LinkDuel => CallFriend(),
            _ => false,
        };
    }

    private bool LeaveMaps()
    {
        if (ui.MapSelectPanel.LockedCheck() || ui.MapSelectPanel.IsLoading) return false;
        if (MapRepository.Instance.IsMapReady(GameManager.MapName)) return Race();
        // Whoever wants to race there wants the download back that was stopped.
        MapRepository.Instance.Download(GameManager.MapName, loadToMemory: true);
        return true;
    }

    /// <summary>Starts the next challenge. Only the services know which level that is.</summary>
    private bool LeaveLadder()
    {
        if (!ui.CheckOnline() || !ui.ChallengeModePanel.HasNext || ui.ChallengeModePanel.IsLoading) return false;
        if (ui.ChallengeModePanel.IsReady) return Race();
        // Its road's download was cut off.
        ui.ChallengeModePanel.Refresh();
        return true;
    }

    private bool LookForOpponent()
    {
        if (!ui.CheckOnline()) return false;
        ui.Prompts.Introduce(() => Open(MultiplayerManager.IsBetSystemActive ? GarageScreen.BetModeSelection : GarageScreen.MapSelection));
        return true;
    }

    private bool CallFriend()
    {
        if (!ui.CheckOnline()) return false;
        ui.SendFriendInvitation();
        return true;
    }

    /// <summary>Enters the room, or explains why it is locked and offers a solution.</summary>
    private bool EnterRoom()
    {
        if (!ui.CheckOnline() || MultiBetPanel.SelectedRoom is not { } room) return false;
        if (room.IsAvailable())
        {
            Registry.RoomSelections.SetRoomIndexForCar(MultiplayerManager.UserCar, MultiplayerManager.SelectedRoom);
            Registry.Save();
            return Race();
        }

        if (!room.TrophySatisfied()) ui.ShowMessage(room.Name, Localization.Localize("ID_TrophySatisfied"));
        else if (room.TierSatisfied()) ui.NotEnoughVirtualCurrencyOffer(diamond: false, room.GetEntryFee());
        else if (MultiBetCarEquipPanel.FindCars(room).Count > 0) ui.MultiBetPanel.MultiBetCarEquipPanel.Open(MultiplayerManager.SelectedRoom);
        else ui.ShowMessage(room.Name, MultiBetCarEquipPanel.DescribeTiers(room));
        return false;
    }

    /// <summary>Starts the race. Without fuel, the player chooses first how to continue.</summary>
    private bool Race()
    {
        if (!IsCarReady) return false;
        if (!OnlineServicePF.Fuel.IsEmpty) return Open(GarageScreen.Loading);
        ui.ChangeScreen(
            GarageScreen.FuelWarning, ScreenTransition.Modal, () => ui.GasWarningPanel.Ask(() => Open(GarageScreen.Loading)));
        return true;
    }

    private bool Open(GarageScreen screen)
    {
        ui.ChangeScreen(screen, ScreenTransition.Push);
        return true;
    }
}
