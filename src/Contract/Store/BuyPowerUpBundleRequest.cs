namespace Duneshift.Contract;

internal sealed record BuyPowerUpBundleRequest(string? Id) : IRequest<PowerUpReply>;
