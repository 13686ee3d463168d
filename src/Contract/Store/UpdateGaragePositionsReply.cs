namespace Duneshift.Contract;

internal sealed record UpdateGaragePositionsReply(bool Saved);
