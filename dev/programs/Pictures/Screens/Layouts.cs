/*
 * Keeps the garage, the modes, the maps and the cars at each of four heights, then one race at the
 * same heights. Four views per height fill a row of the four columns, and the race adds a fifth
 * row. Show opens a screen and leaves the rest to Return.
 */
using Duneshift.Engine.Scenes;
using Duneshift.Game.Backend;
using Duneshift.Game.Garage;
using Duneshift.Game.Race;

namespace Duneshift.Pictures;

/// <summary>The first screens in windows of different shapes, one per row, and below them the race in the same shapes.</summary>
public sealed class Layouts : GaragePicture
{
    /// <summary>As 1024 x 768, 1280 x 720, 2560 x 1080 and 1280 x 500.</summary>
    private static readonly int[] m_Heights = [768, 576, 432, 400];

    /// <summary>
    /// The width stays the same and the height alone makes the shape: 1280 x 720 becomes 1024 x
    /// 576, since 1024 × 720 / 1280 = 576.
    /// </summary>
    public override int Width => 1024;

    public override int Height => m_Heights[0];

    public override int Columns => 4;

    protected override void Look(Player player)
    {
        OnlineServicePF.MyXp = 9000;
        Registry.TutorialShown = true;
        player.WaitUntil(() => !IngarageUI.Instance!.InfoPanel.Shown);
        foreach (var height in m_Heights)
        {
            player.Resize(height);
            player.KeepView();
            Show(player, GarageScreen.ModeSelection);
            Show(player, GarageScreen.MapSelection);
            IngarageUI.Instance!.OnCarsPressed();
            player.WaitUntil(() => Garage.CarDealer != null);
            Return(player);
        }

        player.Step("race");
        SceneLoader.Load(GameManager.RaceSceneName);
        player.WaitUntil(() => GameManager.Instance is { RaceState: EnRaceState.Running, UserCar: not null });
        Scene.Current.Add("Driver").Add<CarefulDriver>();
        player.Wait(6);
        foreach (var height in m_Heights)
        {
            player.Resize(height);
            player.KeepView();
        }
    }

    private static void Show(Player player, GarageScreen screen)
    {
        IngarageUI.Instance!.ChangeScreen(screen, ScreenTransition.Push);
        Return(player);
    }

    /// <summary>
    /// Expects an open screen, keeps its view and goes back, so that the next screen starts from
    /// the garage again.
    /// </summary>
    private static void Return(Player player)
    {
        player.Wait(1);
        player.KeepView();
        IngarageUI.Instance!.OnBackPressed();
        player.Wait(1);
    }
}
