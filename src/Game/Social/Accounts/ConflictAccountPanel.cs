using System.Globalization;
using Duneshift.Engine.Interface;
using Duneshift.Engine.Time;
using Duneshift.Game.Backend;
using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;
using Duneshift.Game.Telemetry;

namespace Duneshift.Game.Social;

/// <summary>Lets the player choose between the garage of this device and the one that already belongs to a sign-in.</summary>
public sealed class ConflictAccountPanel : Popup
{
    /// <summary>After this time without an answer, the player is told that nothing has changed.</summary>
    private const int SecondsToAnswer = 5;

    private readonly GarageCard m_Device;
    private readonly GarageCard m_Cloud;
    private LoginType m_LoginType = LoginType.Facebook;
    private DelayedCall? m_Answer;

    public ConflictAccountPanel() : base(Window(1096, 590)) => Fill(
        CreateTitle("ID_WhichGarage"),
        CreateCloseButton(),
        new Label { Dock = Anchor.TopLeft, Position = new Vector2(42, -94), Size = new Vector2(940, 36), FontSize = TextSize.Button, Color = Palette.Paper }
            .Localized("ID_WhichGarageText"),
        m_Device = new GarageCard("ID_ThisDevice", "ID_OtherGarageLost", "ID_KeepThisOne", OnAccountLinkQuestionDialogForceLinkToCurrent)
        {
            Dock = Anchor.TopLeft, Position = new Vector2(40, -146),
        },
        m_Cloud = new GarageCard("ID_OtherAccount", "ID_ThisGarageLost", "ID_TakeThisOne", OnAccountLinkQuestionDialogLoginWithOld)
        {
            Dock = Anchor.TopRight, Position = new Vector2(-40, -146),
        });

    public Pressable KeepButton => m_Device.Button;

    public Pressable TakeButton => m_Cloud.Button;

    /// <param name="oldProfile">The profile of the account that the sign-in opens.</param>
    public void SetOldProfile(Profile oldProfile, LoginType loginType)
    {
        m_LoginType = loginType;
        var isRicher = oldProfile.garageWorth + oldProfile.gold > Inventory.Instance.Coins + OwnWorth();
        m_Device.Show(
            OnlineServicePF.OwnName, Localization.Localize("ID_Today"), Inventory.Instance.Coins, Registry.CurrentCar, isMain: !isRicher);
        m_Cloud.Show(
            oldProfile.displayName, oldProfile.lastLogin is { } time ? time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) : "-", oldProfile.gold,
            // Whoever hasn't raced yet still has the first car.
            VehicleRepository.Instance.GetCarNameFromId(oldProfile.lastVehicle) is { Length: > 0 } car ? car : Registry.FirstCar, isMain: isRicher);
    }

    public override void OnClosePressed()
    {
        SoundManager.Instance.PlayButtonClick();
        // Forget this sign-in, since the same question would be asked again otherwise.
        LinkedAccount.SignInOf(m_LoginType).Forget();
        ClosePanel();
    }

    private static void ClosePanel() => IngarageUI.Instance!.CloseModal(GarageScreen.Conflict);

    private static int OwnWorth() => Inventory.Instance.OwnedCars.Sum(car =>
        OnlineServicePF.GetCatalogItem(car) is { } item ? CarWorth.Of(item.Price, item.PriceDiamond) : 0);

    private void OnAccountLinkQuestionDialogForceLinkToCurrent()
    {
        Begin(ConnectConflictResolveType.ForceLink);
        LinkedAccount.Link(m_LoginType, force: true, () =>
        {
            End(ConnectConflictResolveType.ForceLink);
            if (Alive) IngarageUI.Instance!.ConnectAccountPanel.ShowAccountLinkedMessage();
        });
    }

    private void OnAccountLinkQuestionDialogLoginWithOld()
    {
        Begin(ConnectConflictResolveType.UseOld);
        // An open profile saves its choices when it closes, and they belong to the old account.
        IngarageUI.Instance!.Screens.CloseAllModals();
        LinkedAccount.LogInWithOld(m_LoginType, () => End(ConnectConflictResolveType.UseOld));
    }

    private void Begin(ConnectConflictResolveType way)
    {
        SoundManager.Instance.PlayButtonClick();
        ClosePanel();
        Analytics.Instance.SendConnectConflictResolveRequest(way, m_LoginType == LoginType.Apple);
        m_Answer?.Cancel();
        m_Answer = Timers.AfterReal(SecondsToAnswer, () => IngarageUI.Instance!.Tell(BackendClient.Hindrance), this);
    }

    private void End(ConnectConflictResolveType way)
    {
        m_Answer?.Cancel();
        Analytics.Instance.SendConnectConflictResolved(way, m_LoginType == LoginType.Apple);
        if (Alive) IngarageUI.Instance!.ConnectAccountPanel.Refresh();
    }
}
