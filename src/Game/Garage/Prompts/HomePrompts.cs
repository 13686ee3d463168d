using Duneshift.Engine.Scenes;
using Duneshift.Engine.Web;
using Duneshift.Game.Backend;
using Duneshift.Game.Online;
using Duneshift.Game.Online.Screens;
using Duneshift.Game.Race;
using Duneshift.Game.Social;
using Duneshift.Game.Store;

namespace Duneshift.Game.Garage;

/// <summary>
/// Shows at most one message or question per visit to the garage: how to get a stake back, a name, a rating, or to link the
/// account.
/// </summary>
internal sealed class HomePrompts(IngarageUI ui)
{
    private const int MostProposals = 2;

    private bool m_HasAsked;

    /// <summary>The account whose player was asked for a name. The settings may open another one.</summary>
    private string? m_AskedPlayer;

    private Routine? m_Introduction;

    /// <summary>Whether others would see no name. On a server they do so even in the first race.</summary>
    public static bool IsNameless => Network.Server != null && OnlineServicePF.IsDisplayNameEmpty;

    private static int Visits => GarageManager.GarageLoadCountInThisRun;

    private static bool IsLinkingDue => Network.Server != null && Visits > 2 && GameManager.EnteredTheRaceInThisRun && Config.Instance.GetFacebookLoginActive()
        && OnlineServicePF.IsLoggedIn() && !Registry.FacebookLinked && !Registry.AppleLinked
        && Registry.FBConnectProposeCount < MostProposals && !Registry.IsFacebookAskInThisRun;

    /// <summary>Whether to tell a player who has lost a stake that there is a way to get it back.</summary>
    private static bool IsStakeTipDue =>
        !Registry.MultiBonusAdShown && OnlineServicePF.LastUpdateScoreResult is { Winner: EnWinner.Opponent } last && last.Kind.IsDuel()
        && StakeOffer.IsPossible(MultiplayerManager.Stake);

    /// <summary>Who plays alone is asked after the lessons.</summary>
    private bool IsNameDue => IsNameless || (!ui.InTutorial && IsTourOver);

    /// <summary>Whether the last lesson has ended, perhaps just now, and perhaps without a new level to claim.</summary>
    private static bool IsTourOver => Registry.TutorialStep is TutorialStep.LevelUp or TutorialStep.NicknameAsk
        || (Registry.SoftTutorialStep == SoftTutorialStep.Completed && OnlineServicePF.IsDisplayNameEmpty);

    /// <summary>Asks for the player's name if it is due. True if the question was opened.</summary>
    public bool AskForName()
    {
        if (m_AskedPlayer == OnlineServicePF.PlayFabId || !IsNameDue) return false;
        m_AskedPlayer = OnlineServicePF.PlayFabId;
        ui.OpenNicknamePanel();
        return true;
    }

    /// <summary>Asks for a name before a race against somebody who would see none.</summary>
    /// <param name="race">Called at once if the player has a name, or else when the question is closed.</param>
    public void Introduce(Action race)
    {
        if (!IsNameless)
        {
            race();
            return;
        }

        // Also who was asked before, but had no connection then.
        ui.OpenNicknamePanel();
        // The last wish counts.
        m_Introduction?.Stop();
        m_Introduction = ui.StartRoutine(Await());

        IEnumerator<Wait?> Await()
        {
            var screen = ui.GarageScreen;
            while (ui.NicknamePanel.Shown) yield return null;
            // A friend's call may have led elsewhere meanwhile, or a search beneath the question have found somebody.
            if (ui.GarageScreen == screen && !ui.IsRaceSettled) race();
        }
    }

    /// <summary>Opens what is due. True if something was opened.</summary>
    public bool ShowWhenDue()
    {
        if (m_HasAsked) return false;
        m_HasAsked = true;
        if (IsStakeTipDue) TellOfStakes();
        else if (Visits <= 1 || !RateusManager.Instance.CheckReviewFlow()) return IsLinkingDue && ProposeFacebook();
        return true;
    }

    private void TellOfStakes()
    {
        Registry.MultiBonusAdShown = true;
        ui.ShowMessage(Localization.Localize("ID_StakeTipTitle"), Localization.Localize("ID_StakeTip"));
    }

    /// <summary>Proposes to link the account; the second time only if the player has progress to lose.</summary>
    private bool ProposeFacebook()
    {
        Registry.IsFacebookAskInThisRun = true;
        if (Registry.FBConnectReturnGaragePropose && Inventory.Instance.OwnedCars.Count < 2) return false;
        Registry.FBConnectReturnGaragePropose = true;
        Registry.FBConnectProposeCount++;
        ui.ConnectAccountPanel.SetAccountType(ConnectAccountPanel.AccountType.Facebook);
        ui.OpenConnectAccountPanel(ConnectAccountPanel.ConnectReason.SaveProgress);
        return true;
    }
}
