namespace Duneshift.Contract;

/// <summary>Shows or hides the player's country to others.</summary>
/// <param name="ShowFlag">1 to show it.</param>
[CamelCase]
internal sealed record UpdateShowFlagRequest(int ShowFlag) : IRequest<UpdateShowFlagReply>;
