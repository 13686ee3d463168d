using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>The challenges: at the beginning, with the next special one in the middle, halfway, and when all are done.</summary>
public sealed class Ladder : MenuPicture
{
    protected override GarageScreen Goal => GarageScreen.ChallengeMode;

    protected override GameMode Mode => GameMode.Challenge;

    protected override void Look(Player player)
    {
        base.Look(player);
        Show(player, 1);
        Ui.ChallengeModePanel.OnSpecialScrollPressed();
        player.Wait(1);
        player.KeepView();
        Show(player, 17);
        Show(player, 40);
    }

    private static void Show(Player player, int done)
    {
        OnlineServicePF.ChallengeModeLevel = done;
        Ui.ChallengeModePanel.UpdatePanel(true);
        player.Wait(1);
        player.KeepView();
    }
}
