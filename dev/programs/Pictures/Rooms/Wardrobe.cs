using Duneshift.Game.Catalogues;
using Duneshift.Game.Garage;

namespace Duneshift.Pictures;

/// <summary>All that the driver can wear: each suit with the helmet and the gloves of the same number.</summary>
public sealed class Wardrobe : GaragePicture
{
    public override int Width => 480;

    public override int Columns => 6;

    protected override void Look(Player player)
    {
        player.Step("receive the gear");
        var gear = CustomizationRepository.Instance;
        player.WaitUntil(() =>
        {
            // Loading from the disk needs real time.
            Thread.Sleep(5);
            return gear.PackDownloaded;
        });
        IngarageUI.Instance!.Shown = false;
        Garage.EnterCharacterCustomization();
        foreach (var suit in gear.SuitCustomizationList)
        {
            var driver = Garage.CharacterCustomization!;
            (driver.Suit, driver.Helmet, driver.Glove) = (suit.Id, suit.Id, suit.Id);
            player.Wait(0.5f);
            player.KeepRestingView();
        }
    }
}
