namespace Duneshift.Contract;

/// <summary>Puts a skin on a car.</summary>
[CamelCase]
internal sealed record SkinVehicleRequest(
    string? Vehicle, string? Skin, [property: AsNumber<PaymentType>] PaymentType PaymentType) : IRequest<CarLookReply>
{
    /// <summary>Takes the car's skin off, which is free.</summary>
    public const string NoSkin = "none";
}
