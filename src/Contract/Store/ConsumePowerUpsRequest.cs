namespace Duneshift.Contract;

/// <summary>Uses up what a player has chosen for a race.</summary>
/// <param name="PowerUpsToConsume">By their numbers.</param>
internal sealed record ConsumePowerUpsRequest(int[]? PowerUpsToConsume) : IRequest<ConsumePowerUpsReply>;
