namespace Duneshift.Contract;

/// <summary>Paints a car.</summary>
[CamelCase]
internal sealed record PaintVehicle3Request(
    string? Vehicle, string? Color, [property: AsNumber<PaymentType>] PaymentType PaymentType) : IRequest<CarLookReply>;
