/*
 * Puts a skin from the tables on one of the caller's cars, and charges through Sell of the base
 * class only for a real change to another skin.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

internal sealed class SkinVehicle() : CarLook<SkinVehicleRequest>(Statistics.SkinCount, "VehicleSkin")
{
    public override CarLookReply Answer(Call call, SkinVehicleRequest wish)
    {
        var car = new OwnedCar(call, wish.Vehicle);
        if (call.Tables.Skins.Find(skin => skin.Name == wish.Skin) is not { } skin)
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no skin \"{wish.Skin}\"");
        if (car.Skin == skin.Name) return new CarLookReply();
        // Stored before the next check, so that taking a skin off still takes effect although it
        // never reaches Sell.
        car.Skin = skin.Name;
        // Not counted either: it is no new skin.
        if (skin.Name == SkinVehicleRequest.NoSkin) return new CarLookReply();
        return Sell(call, wish.PaymentType, car.Model.SkinPrice, $"Put {skin.Name} on {wish.Vehicle}");
    }
}
