/*
 * Paints one of the caller's cars in a colour from the tables, and leaves the price and the
 * counting to Sell of the base class.
 */
using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

internal sealed class PaintVehicle3() : CarLook<PaintVehicle3Request>(Statistics.PaintCount, "VehiclePaint")
{
    public override CarLookReply Answer(Call call, PaintVehicle3Request wish)
    {
        var car = new OwnedCar(call, wish.Vehicle);
        // A missing colour is refused like an unknown one, before the car is changed.
        if (wish.Color == null || !call.Tables.Colors.Contains(wish.Color))
            throw Refusal.BadRequest(RefusalReason.NotOnSale, $"There is no paint \"{wish.Color}\"");
        if (car.Color == wish.Color) return new CarLookReply();
        car.Color = wish.Color;
        return Sell(call, wish.PaymentType, car.Model.PaintPrice, $"Painted {wish.Vehicle} {wish.Color}");
    }
}
