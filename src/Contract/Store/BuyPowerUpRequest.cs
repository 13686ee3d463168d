namespace Duneshift.Contract;

internal sealed record BuyPowerUpRequest([property: AsNumber<PowerUp>] PowerUp PowerUpType) : IRequest<PowerUpReply>;
