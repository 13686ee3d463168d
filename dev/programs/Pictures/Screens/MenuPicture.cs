using Duneshift.Engine.Controls;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>A screen on the way from the garage to a race.</summary>
public abstract class MenuPicture : GaragePicture
{
    protected static IngarageUI Ui => IngarageUI.Instance!;

    /// <summary>The screen that the player walks to.</summary>
    protected abstract GarageScreen Goal { get; }

    protected virtual GameMode Mode => GameMode.Single;

    protected override void Look(Player player)
    {
        OnlineServicePF.MyXp = 9000;
        Prepare();
        Registry.LastSelectedMode = (int)Mode;
        Registry.TutorialShown = true;
        player.Step($"walk to {Goal}");
        for (var steps = 0; Ui.GarageScreen != Goal; steps++)
        {
            if (steps > 5) throw new InvalidOperationException($"The way ends at {Ui.GarageScreen}.");
            player.Press(Key.Enter);
            player.Wait(0.8f);
        }

        // The greeting lies over all screens.
        player.WaitUntil(() => !Ui.InfoPanel.Shown);
        player.Wait(1);
    }

    protected virtual void Prepare() { }
}
