using Duneshift.Services.Players;

namespace Duneshift.Services.Functions.Customization;

internal sealed class PaintVehicle3() : CarLook("PaintCount", "VehiclePaint")
{
    public override object Answer(Call call)
    {
        var wish = call.Arguments<Values>();
        var car = new OwnedCar(call, wish.Vehicle);
        if (wish.Color == null || !call.Tables.Colors.Contains(wish.Color))
            throw Refusal.BadRequest("NotOnSale", $"There is no paint \"{wish.Color}\"");
        if (car.Color == wish.Color) return Unchanged;
        car.Color = wish.Color;
        return Sell(call, wish.PaymentType, car.Model.PaintPrice, $"Painted {wish.Vehicle} {wish.Color}");
    }

    private sealed record Values(string? Vehicle, string? Color, PaymentType PaymentType);
}
