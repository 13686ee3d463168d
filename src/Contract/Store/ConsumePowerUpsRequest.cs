namespace Duneshift.Contract;

/// <summary>Uses the power-ups that a player has chosen for a race.</summary>
/// <param name="PowerUpsToConsume">The numbers of the power-ups.</param>
internal sealed record ConsumePowerUpsRequest(int[]? PowerUpsToConsume) : IRequest<ConsumePowerUpsReply>;
