using Duneshift.Game.Menus;
using Duneshift.Game.Social;

namespace Duneshift.Game.Garage;

/// <summary>The names by which others lead to friends and to what they send.</summary>
public sealed partial class IngarageUI
{
    public SocialPanel SocialPanel { get; }

    public NotifPanel NotifPanel { get; }

    /// <param name="tabIndex">0 for the friends, 1 for the inbox.</param>
    public void OpenSocialScreen(int tabIndex)
    {
        // Whoever is about to race has better things to do.
        if (LoadLevelOp != null) return;
        Screens.CloseAllModals();
        ChangeScreen(GarageScreen.Social, ScreenTransition.Push, () => SocialPanel.SetTabIndex(tabIndex));
    }

    /// <summary>Lets a banner come down, unless the player is still being shown around.</summary>
    /// <param name="go">There is nothing to refuse, only somewhere to go.</param>
    public void ShowNotif(string message, string profileUrl, string playerName, Action<bool>? callback, bool go)
    {
        if (!InTutorial) NotifPanel.Show(message, profileUrl, playerName, go ? NotifPanel.NotifPanelType.Go : NotifPanel.NotifPanelType.YesNo, callback);
    }
}
