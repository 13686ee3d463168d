namespace Duneshift.Contract;

/// <summary>Claims the reward for the levels since the last claim, without asking for it first.</summary>
internal sealed record ClaimLevelRequest : IRequest<ClaimLevelResponseModel>;
